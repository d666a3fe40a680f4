/*
 * Makes a bot chase the position that a ScriptedPathSeeker computes, instead of placing him there
 * directly. Lead attaches the walker to the bot's mind and takes over his movement; each frame
 * then advances the seeker and passes velocity, stance, lean and gaze to the mind. Destroying the
 * component hands control back, whatever ended the walk.
 */
namespace Game;

/// <summary>
/// Leads a bot along a <see cref="ScriptedPath"/>: legs, stance and eyes follow a <see cref="ScriptedPathSeeker"/>. At the end of the path, or
/// when he sees an enemy, the bot decides for himself again.
/// </summary>
[Order(FrameOrder.Minds + 1)]
public sealed class ScriptedWalker : Component, IScriptedPathSeekerCallbackTarget
{
    private const float CATCH_UP_RATE = 4, FASTEST = 7;

    private readonly ScriptedPathSeeker seeker;
    private AiActorController mind = null!;
    private bool wasNotAlert;

    public ScriptedWalker() => seeker = new(this);

    /// <summary>Leads a bot along a path, from where he stands.</summary>
    public static ScriptedPathSeeker Lead(Actor bot, ScriptedPath path)
    {
        var mind = (AiActorController)bot.controller;
        var walker = mind.Object.Add(new ScriptedWalker { mind = mind });
        // He heads for node 1 from where he stands. If the path is too short, the seeker isn't
        // traversing and the first frame destroys the walker, which releases the override.
        walker.seeker.SetPath(path, bot.Position(), bot.Transform.Rotation);
        mind.OverrideDefaultMovement();
        return walker.seeker;
    }

    public void OnAnimationTriggered(AnimationModifier.Animation animation)
    {
        var actor = mind.actor;
        switch (animation)
        {
            case AnimationModifier.Animation.SquadHail: actor.EmoteHail(); break;
            case AnimationModifier.Animation.SquadRegroup: actor.EmoteRegroup(); break;
            case AnimationModifier.Animation.SquadHalt: actor.EmoteHalt(); break;
            case AnimationModifier.Animation.SquadMove: actor.EmoteMove(); break;
            default: actor.EmoteSwing(); break;
        }
    }

    protected override void OnFrame()
    {
        seeker.Update(Clock.FrameTime);
        // A seeker waiting at a meeting still counts as traversing, so the bot stays led there.
        if (!seeker.isTraversingPath || mind.actor.dead || mind.HasSpottedTarget())
        {
            Destroy();
            return;
        }
        // The speed grows with the gap: 1 m behind gives 4 m/s, and from 1.75 m on the cap of 7
        // applies.
        var way = (seeker.position - mind.actor.Position()).ToGround() * CATCH_UP_RATE;
        mind.ledVelocity = way.Length() > FASTEST ? way.Normalized() * FASTEST : way;
        // The cast goes by number, so both enums must keep matching values.
        mind.heldStance = (Actor.Stance)seeker.stance;
        // A LeanModifier that stops leaves the old lean value in place, so isLeaning decides.
        mind.ledLean = seeker.modifierData.isLeaning ? seeker.modifierData.lean : 0;
        mind.LookDirection(Vector3.Transform(Vector3.UnitZ, seeker.rotation));
        mind.DisableAutoLookAround(1);
        mind.actor.LookAside(seeker.GetInterpolatedHeadLookAtPoint(), seeker.GetInterpolatedHeadIKWeight());
        // The mind is told only of changes; anything needed every frame must come before this
        // return.
        if (seeker.modifierData.isNotAlert == wasNotAlert)
            return;
        wasNotAlert = !wasNotAlert;
        if (wasNotAlert)
            mind.SetNotAlert(limitSpeed: false);
        else
            mind.SetAlert();
    }

    protected override void OnDestroyed()
    {
        // A stopped seeker no longer holds up the others of its ScriptedPathGroup at meetings.
        seeker.Stop();
        if (!mind)
            return;
        (mind.ledVelocity, mind.ledLean, mind.heldStance) = (null, null, null);
        mind.ReleaseDefaultMovementOverride();
        mind.actor.LookAside(default, 0);
    }
}
