namespace Game;

/// <summary>
/// A thrown charge that sticks to the first thing it meets, moves along with it, and waits. It is set off by its thrower, by a timer, or by
/// water.
/// </summary>
[ForAuthors("Weapons and shots")]
public class RemoteDetonatedProjectile : ExplodingProjectile
{
    private const int STICK_HIT_MASK = Masks.Solid;

    /// <summary>Rotation of the charge relative to the surface that it sticks to, in degrees.</summary>
    public Vector3 stickRotationOffset;
    [State] public bool isDetonated;
    [State] public Vehicle? attachedVehicle;
    [State] public Destructible? attachedDestructible;

    public override void StartTravelling()
    {
        base.StartTravelling();
        isDetonated = false;
        attachedVehicle = null;
        hitMask = STICK_HIT_MASK;
        if (sourceWeapon is RemoteDetonatorWeapon { IsAlive: true } detonator)
            detonator.RegisterProjectile(this);
    }

    public override float Damage() => configuration.damage;
    public override float BalanceDamage() => configuration.balanceDamage;
    protected override bool DealDamageOnHit() => false;
    /// <summary>Does nothing: no hit sets the charge off.</summary>
    protected override bool Explode(Vector3 position, Vector3 up) => false;

    protected override HitType Hit(Ray ray, ref RayHit hit, out bool showHitIndicator)
    {
        var result = base.Hit(ray, ref hit, out showHitIndicator);
        if (result is not (HitType.Stop or HitType.StopNoDecal))
            return result;
        Stick(hit);
        showHitIndicator = false;
        return HitType.StopNoDecal;
    }

    protected override bool OnWaterSurfaceDetonation(Vector3 enterPosition)
    {
        Transform.Position = enterPosition;
        Detonate();
        return false;
    }

    public void Detonate()
    {
        if (isDetonated)
            return;
        isDetonated = true;
        using var harm = MeansOfHarm.Of(sourceWeapon);
        if (sourceWeapon is RemoteDetonatorWeapon { IsAlive: true } detonator)
            detonator.DeregisterProjectile(this);
        Transform.SetParent(null);      // what it sticks to may vanish in the blast, and would take sound and smoke with it
        if (attachedDestructible)
            OnHitDestructible(attachedDestructible);
        Transform.Rotation *= Quaternion.Inverse(Maths.FromAngles(stickRotationOffset));
        var ahead = Transform.Forward;
        var hurt = base.Explode(Transform.Position + ahead * EXPLOSION_SOURCE_NORMAL_OFFSET, ahead);
        if (attachedVehicle)
            attachedVehicle.Damage(source, attachedVehicle.GetDamageMultiplier(armorDamage) * configuration.damage);
        if (hurt && source && !source.aiControlled)
            MatchEvents.Raise(new PlayerScoredHit());
    }

    private void Stick(in RayHit hit)
    {
        Enabled = false;
        Transform.SetPlace(hit.Point, SMath.LookRotationRespectUp(hit.Normal, Vector3.UnitY) * Maths.FromAngles(stickRotationOffset));
        attachedDestructible = hit.Collider.Get<Destructible>();
        attachedVehicle = hit.Body is { IsAlive: true } body ? body.Get<Vehicle>() : null;
        Transform.SetParent(hit.Collider.Transform);
    }
}
