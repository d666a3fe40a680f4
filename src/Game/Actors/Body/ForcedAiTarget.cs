/*
 * Replaces an actor's usual behaviour with a passive target: it registers as alive 0.1 seconds
 * after its start, answers questions from its public fields, and only counts and logs hits.
 */
namespace Game;

/// <summary>A dummy for training: bots always see it and shoot at it, and it reports the damage that it took.</summary>
[ForAuthors("Trials")]
public sealed class ForcedAiTarget : Actor
{
    public Vehicle.ArmorRating armorRating;
    public TargetType type;
    public Vector3 velocity;
    [State] public int hits;

    /// <summary>
    /// These empty overrides don't call the base, so Actor's own work at these moments is not done
    /// here.
    /// </summary>
    protected override void OnCreated() { }
    protected override void OnPhysicsStep() { }
    protected override void OnLateFrame() { }
    protected override void OnStarted() => Schedule(nameof(ActorManager.SetAlive), () =>
    {
        dead = false;
        ActorManager.SetAlive(this);
    }, 0.1f);
    protected override void OnFrame() => Highlight(4);

    public override void KillSilently()
    {
        dead = true;
        ActorManager.SetDead(this);
    }

    public override Vector3 Position() => Transform.Position;
    public override Vector3 CenterPosition() => Transform.Position;
    public override Vector3 Velocity() => velocity;
    public override TargetType GetTargetType() => type;
    /// <summary>
    /// An equal rating is enough.
    /// </summary>
    public override bool CanBeDamagedBy(Weapon weapon) => weapon.projectileArmorRating >= armorRating;

    public override bool Damage(Actor? source, WDamageInfo hit)
    {
        // Counts zero damage too and takes off no health; the true below tells Hitbox that the
        // shot ends here.
        hits++;
        Log.Info(FormattableString.Invariant($"Took damage: {hit.healthDamage} (balance: {hit.balanceDamage} Hits: {hits}"));
        return true;
    }
}
