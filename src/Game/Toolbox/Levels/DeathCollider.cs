namespace Game;

/// <summary>Makes a volume that nobody survives: embers, machines, an abyss. Its shape is the trigger beside it, which nobody sees.</summary>
public sealed class DeathCollider : Component, ITriggerListener
{
    private const float DAMAGE = 500, PAUSE = 2;

    private int layer;

    protected override void OnCreated()
    {
        if (Get<Renderer>() is { IsAlive: true } shape)
            shape.Enabled = false;
    }

    protected override void OnStarted() => layer = Hitbox.LAYER;

    public void OnTriggerStayed(Collider own, Collider other)
    {
        var where = other.Object.Layer;
        if (where != layer && where != Hitbox.RAGDOLL_LAYER || other.Get<Hitbox>() is not { IsAlive: true, parent: { IsAlive: true, canHurtByMagma: true } victim } part)
            return;
        victim.canHurtByMagma = false;
        victim.Damage(null, new(DAMAGE, 0, part.Transform.Position, Vector3.UnitY * 5, Vector3.UnitY * 5) { isPiercing = true });
        Run(HealLater(victim));
    }

    private static IEnumerator<Wait> HealLater(Hurtable victim)
    {
        yield return Wait.Seconds(PAUSE);
        if (victim)
            victim.canHurtByMagma = true;
    }
}
