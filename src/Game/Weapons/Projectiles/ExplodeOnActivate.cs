namespace Game;

/// <summary>Causes an explosion at its object, a moment after the object is switched on.</summary>
public sealed class ExplodeOnActivate : Component
{
    public ExplodingProjectile.ExplosionConfiguration explosion = new();
    public Vehicle.ArmorRating armorRating;
    public float delay = 0.1f;

    protected override void OnEnabled() => Run(ExplodeSoon());

    private IEnumerator<Wait> ExplodeSoon()
    {
        yield return Wait.Seconds(delay);
        ActorManager.Explode(null, Transform.Position, explosion, armorRating, reduceFriendlyDamage: false);
    }
}
