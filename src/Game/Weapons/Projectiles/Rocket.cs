namespace Game;

/// <summary>An exploding shot with a burning motor; it breaks the armour of tanks.</summary>
public class Rocket : ExplodingProjectile
{
    protected Light? light;

    protected override void OnCreated()
    {
        base.OnCreated();
        light = Get<Light>();
    }

    public override void AssignArmorDamage() => armorDamage = Vehicle.ArmorRating.AntiTank;

    public override void StartTravelling()
    {
        base.StartTravelling();
        if (light)
            light.Enabled = true;
    }

    protected override HitType Hit(Ray ray, RayHit hit, out bool showHitIndicator)
    {
        var result = base.Hit(ray, hit, out showHitIndicator);
        if (light && result is HitType.Stop or HitType.StopNoDecal)
            light!.Enabled = false;
        return result;
    }
}
