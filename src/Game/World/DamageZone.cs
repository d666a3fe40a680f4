namespace Game;

/// <summary>A box in which soldiers take damage. Its size is the scale of its object.</summary>
[ForAuthors("Levels")]
public sealed class DamageZone : Component
{
    public float damagePerSecond = 1000, balanceDamagePerSecond;

    protected override void OnEnabled() => Schedule(nameof(Register), Register, 0.1f);

    protected override void OnDisabled()
    {
        Cancel(nameof(Register));
        ActorManager.DropDamageZone(this);
    }

    private void Register() => ActorManager.RegisterDamageZone(this);
}
