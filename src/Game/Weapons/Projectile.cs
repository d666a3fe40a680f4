namespace Game;

/// <summary>Something that flies towards a target and hurts it.</summary>
[Order(FrameOrder.Projectiles)]
public partial class Projectile : Component
{
    /// <summary>One record for all shots of a template: who changes it changes those in flight too.</summary>
    public Configuration configuration = new();
    public Vehicle.ArmorRating armorDamage;
    public Vector3 velocity;
    public Actor? source;
    public Weapon? sourceWeapon;

    public virtual void StartTravelling() { }
    public virtual float Damage() => configuration.damage;
    public virtual float BalanceDamage() => configuration.balanceDamage;
}
