namespace Game;

/// <summary>Keeps the members of a squad from moving as one: each changes his stance at a moment of his own, and nobody stands inside another.</summary>
public sealed partial class AiActorController
{
    private const float ROOM = 0.75f, SIDESTEP_SPEED = 1.2f, WALL_ROOM = 0.45f, CHEST = 0.9f, MOMENT = 0.3f;
    /// <summary>The height in metres above or below which others are on another floor.</summary>
    internal const float STOREY = 2;

    private Actor.Stance? nextStance;
    private int stanceFrame;
    private TimedAction stanceAction = new(1);

    /// <summary>
    /// Whether the bot takes a new stance now: a leader soon after he begins to want it, the others a little later. He must want it all
    /// that time, so that nobody gets up or down for an instant, such as the one between two paths.
    /// </summary>
    public override bool ChangeStance(Actor.Stance stance)
    {
        if (heldStance is not null)
            return true;
        if (nextStance != stance || stanceFrame < Clock.Frame - 1)
        {
            nextStance = stance;
            stanceAction.StartLifetime(isSquadLeader || squad is null ? MOMENT : Dice.Game.Range(MOMENT, 1.3f));
        }
        stanceFrame = Clock.Frame;
        if (!stanceAction.TrueDone())
            return false;
        nextStance = null;
        return true;
    }

    /// <summary>Moves the bot aside from comrades who are too near. If he walks he keeps his direction, but lets whoever walks in front of him go first.</summary>
    private void GiveWay()
    {
        if (squad is null || hiding.inCover || actor.seat || actor.fallenOver || actor.IsOnLadder() || actor.IsSwimming() || actor.parachuteDeployed)
            return;
        var place = actor.Transform.Position;
        var ahead = actor.moving ? actor.Velocity().ToGround().Normalized() : Vector3.Zero;
        var push = Vector3.Zero;
        foreach (var comrade in squad.members)
        {
            if (comrade == this)
                continue;
            var apart = place - comrade.actor.Transform.Position;
            var way = apart.ToGround();
            var distance = way.Length();
            if (distance >= ROOM || MathF.Abs(apart.Y) > STOREY || comrade.actor.seat || comrade.actor.fallenOver)
                continue;
            way = distance > 0.01f ? way / distance : actor.Transform.Right * (actor.actorIndex > comrade.actor.actorIndex ? 1 : -1);
            var forward = Vector3.Dot(way, ahead);
            if (forward > 0 || !comrade.actor.moving)
                way -= ahead * forward;
            push += way * (1 - distance / ROOM);
        }
        if (push == Vector3.Zero)
            return;
        var step = push.Normalized();
        if (step != Vector3.Zero && !Physics.Raycast(place + CHEST * Vector3.UnitY, step, out _, WALL_ROOM, Masks.LevelAndVehicles))
            actor.StepAside(step * MathF.Min(push.Length() * 2, 1) * SIDESTEP_SPEED * Clock.FrameTime);
    }
}
