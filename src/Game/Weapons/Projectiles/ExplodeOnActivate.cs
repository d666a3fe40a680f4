namespace Game;

/// <summary>Causes an explosion at its object, a moment after the object is switched on.</summary>
[ForAuthors("Weapons")]
public sealed class ExplodeOnActivate : Component
{
    public ExplodingProjectile.ExplosionConfiguration explosion = new();
    /// <summary>The strongest armour that the explosion damages.</summary>
    public Vehicle.ArmorRating armorRating;
    /// <summary>Seconds until the explosion.</summary>
    public float delay = 0.1f;

    protected override void OnEnabled() => Run(ExplodeSoon());

    private IEnumerator<Wait> ExplodeSoon()
    {
        yield return Wait.Seconds(delay);
        ActorManager.Explode(null, Transform.Position, explosion, armorRating, reduceFriendlyDamage: false);
    }
}
