namespace Game;

/// <summary>An exploding projectile with a rocket motor, which penetrates the armour of tanks.</summary>
[ForAuthors("Weapons and shots")]
public class Rocket : ExplodingProjectile
{
    /// <summary>The sound of the motor, from the launch to the explosion.</summary>
    public AudioSource? motor;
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
        if (motor)
            motor.Enabled = true;
    }

    protected override bool Explode(Vector3 position, Vector3 up)
    {
        if (light)
            light.Enabled = false;
        if (motor)
            motor.Enabled = false;
        return base.Explode(position, up);
    }
}
