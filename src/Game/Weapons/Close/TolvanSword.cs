/*
 * Runs a charge attack for the player's sword, driven by OnFrame. An unbroken sprint arms the
 * blade once prepareSkewerAction runs out, and UpdateSkewer then looks for a soldier in a box
 * ahead of it. skeweredActor holds the state: while it is empty, the next soldier found is
 * deactivated and shown as a model on the blade; while it is set, others are only rammed. Unskewer
 * brings him back when the sprint ends, the sword cools down, or it is rested or dropped.
 */
namespace Game;

/// <summary>
/// A sword that only the player can use. While he sprints, it impales the first soldier in his way and rams the others aside; when he stops,
/// the first one is thrown off.
/// </summary>
public sealed class TolvanSword : MeleeWeapon
{
    private const float SKEWER_RANGE = 2.4f, SKEWER_RELEASE_FORCE = 600, RAM_FORCE = 400, RELEASE_DAMAGE = 200, CHARGE_SPEED = 2;

    /// <summary>The model of a soldier on the blade. It is shown in place of the impaled soldier, who is out of the match meanwhile.</summary>
    public SceneObject? skeweredSoldier;
    public SkinnedRenderer? skeweredSoldierMeshRenderer;
    public AudioClip? skewerSound, tossSound, ramSound;
    /// <summary>A light that slides along the blade while the player draws the sword.</summary>
    public Light? light;
    [State] public Actor? skeweredActor;
    private TimedAction unholsterAction = new(1.5f), prepareSkewerAction = new(0.65f), shakeAction = new(0.5f);

    public bool HasSkeweredActor() => skeweredActor;

    public override void Unholster()
    {
        base.Unholster();
        unholsterAction.Start();
    }

    public override void Rest()
    {
        // Only Unskewer activates the soldier again, so the blade has to be cleared before the
        // sword rests.
        if (HasSkeweredActor())
            Unskewer();
        base.Rest();
    }

    public override void Drop()
    {
        if (HasSkeweredActor())
            Unskewer();
        base.Drop();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (!UserIsPlayer())
            return;
        if (light)
        {
            light.Enabled = !unholsterAction.TrueDone();
            // Over the 1.5 seconds of drawing, Z runs from -0.7 through 1.3 halfway to 3.3.
            light.Transform.LocalPosition = new Vector3(0.1f, 0.2f, 4 * unholsterAction.Ratio() - 0.7f);
        }
        if (!unholstered || CoolingDown() || !user!.controller.IsSprinting())
        {
            if (HasSkeweredActor())
                Unskewer();
            // Restarted in each frame without a sprint, so that 0.65 seconds of unbroken sprint
            // come before a strike.
            prepareSkewerAction.Start();
        }
        // Moving too slowly along the blade, as when running sideways, only pauses the strikes; a
        // carried soldier stays on.
        if (Vector3.Dot(user!.Velocity(), Transform.Forward) <= CHARGE_SPEED)
            return;
        if (prepareSkewerAction.TrueDone())
            UpdateSkewer();
        if (HasSkeweredActor() && shakeAction.TrueDone())
            Shake(1, 2);
    }

    /// <summary>Strikes the next soldier in front of the blade, enemies first.</summary>
    private void UpdateSkewer()
    {
        // The other team is found as 1 - team, which works for 0 and 1 alone.
        if (user!.team is not (0 or 1))
            return;
        var found = FindBefore(1 - user.team);
        if (!found)
            found = FindBefore(user.team);
        if (!found)
            return;
        if (HasSkeweredActor())
            Ram(found);
        else
            Skewer(found);
    }

    private Actor? FindBefore(int team)
    {
        // Turns offsets into the blade's own frame, with Z ahead and X sideways. A soldier 2
        // metres ahead and 0.4 aside is struck, one 0.6 aside is not. The first match in the list
        // is taken, even if another is nearer.
        var turnBack = Quaternion.Inverse(Maths.Look(Transform.Forward));
        foreach (var actor in ActorManager.AliveActorsOnTeam(team))
        {
            // Friends are struck only if a bot controls them. The fallen are skipped, so a soldier
            // lying from a ram is not rammed again.
            if (actor == user || team == user!.team && !actor.aiControlled || actor.fallenOver || actor.IsSeated())
                continue;
            var place = Vector3.Transform(actor.CenterPosition() - Point, turnBack);
            if (MathF.Abs(place.X) < 0.5f && MathF.Abs(place.Y) < 0.7f && place.Z is > 0.3f and < SKEWER_RANGE)
                return actor;
        }
        return null;
    }

    private Vector3 Point => thirdPersonTransform ? thirdPersonTransform.Position : Transform.Position;

    private void Skewer(Actor actor)
    {
        Shake(13, 3);
        Say(skewerSound);
        skeweredActor = actor;
        sprintBobMultiplier = 0.15f;
        if (skeweredSoldier && skeweredSoldierMeshRenderer)
        {
            skeweredSoldier.SetActive(true);
            (skeweredSoldierMeshRenderer.Model, skeweredSoldierMeshRenderer.Mesh) = (actor.skinnedRenderer.Model, actor.skinnedRenderer.Mesh);
            skeweredSoldierMeshRenderer.SharedMaterials = actor.skinnedRenderer.SharedMaterials;
            skeweredSoldierMeshRenderer.LocalBounds = Bounds.Around(Vector3.Zero, new Vector3(100));
        }
        actor.ForceStance(Actor.Stance.Stand);
        actor.Deactivate();
        Animate(skewered: true);
        if (animator)
            animator.SetTrigger("stab");
    }

    private void Ram(Actor actor)
    {
        var way = (actor.Position() - user!.Position()).Normalized();
        actor.KnockOver(way * RAM_FORCE);
        Shake(13, 3);
        if (user.controller is FpsActorController player)
            player.fpParent.ApplyRecoil(Transform.ToLocalDirection(way * -3), kickCamera: true);
        Say(ramSound);
    }

    /// <summary>
    /// Needs a soldier on the blade, which callers check first. He has to be active and in place
    /// before the damage and push of the throw reach him.
    /// </summary>
    private void Unskewer()
    {
        var actor = skeweredActor!;
        skeweredActor = null;
        sprintBobMultiplier = 1;
        Shake(7, 3);
        Say(tossSound);
        skeweredSoldier.Switch(false);
        actor.Activate();
        var ahead = Transform.Forward;
        actor.SetPositionAndRotation(Point + ahead, SMath.LookRotationRespectUp(ahead, Vector3.UnitY));
        actor.Damage(user, new(RELEASE_DAMAGE, 0, Point, ahead, ahead * SKEWER_RELEASE_FORCE));
        Schedule(nameof(UnskewerRoutine), UnskewerRoutine, 0.1f);
        if (animator)
            animator.ResetTrigger("stab");
    }

    private void UnskewerRoutine() => Animate(skewered: false);

    private void Animate(bool skewered)
    {
        if (animator)
            animator.SetBool("skewer", skewered);
    }

    private void Shake(float magnitude, int iterations)
    {
        // Any shake restarts this timer, so the shake of carrying waits half a second after a stab
        // or ram.
        shakeAction.Start();
        if (user && user.controller is FpsActorController player)
            player.fpParent.ApplyScreenshake(magnitude, iterations);
    }

    private void Say(AudioClip? clip)
    {
        if (Get<AudioSource>() is { IsAlive: true } voice)
            voice.PlayOneShot(clip);
    }
}
