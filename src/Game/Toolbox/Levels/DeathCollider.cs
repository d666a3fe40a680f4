namespace Game;

/// <summary>
/// Kills whoever enters an area, such as lava, a machine or an abyss. The area is the collider on the same object, which is invisible.
/// </summary>
[ForAuthors("Levels")]
public sealed class DeathCollider : Component
{
    private const float DAMAGE = 500, PAUSE = 2;

    private readonly Collider[] found = new Collider[64];
    private Collider? area;

    protected override void OnCreated()
    {
        area = Get<Collider>();
        if (Get<Renderer>() is { IsAlive: true } shape)
            shape.Enabled = false;
    }

    /// <summary>
    /// Searches the area for victims. The trigger cannot report them itself, because the colliders of standing bodies collide with nothing.
    /// </summary>
    protected override void OnPhysicsStep()
    {
        if (!area)
            return;
        var count = Physics.OverlapCollider(area, found, Masks.Bodies);
        for (var i = 0; i < count; i++)
            if (found[i].Get<Hitbox>() is { IsAlive: true, parent: { IsAlive: true, canHurtByMagma: true } victim } part)
                Strike(victim, part);
        Array.Clear(found, 0, count);
    }

    private void Strike(Hurtable victim, Hitbox part)
    {
        victim.canHurtByMagma = false;
        victim.Damage(null, new(DAMAGE, 0, part.Transform.Position, Vector3.UnitY * 5, Vector3.UnitY * 5) { isPiercing = true });
        // The victim's own call, since this area may be gone before the pause is over.
        victim.Schedule(nameof(victim.canHurtByMagma), () => victim.canHurtByMagma = true, PAUSE);
    }
}
