namespace Game;

/// <summary>A part of a vehicle that can be hit by itself: it passes damage on to the vehicle, and may break off.</summary>
[ForAuthors("Vehicles")]
public sealed class VehicleDestructibleHitbox : Destructible
{
    /// <summary>Whether the part breaks off when its own health is used up.</summary>
    public bool canBeDestroyed;
    /// <summary>Whether hits on this part also damage the vehicle.</summary>
    public bool propagateDamage = true;
    /// <summary>The vehicle that is damaged; without one it is the vehicle to which the part belongs.</summary>
    public Vehicle? vehicle;

    protected override void OnCreated()
    {
        if (!vehicle)
            vehicle = GetInParents<Vehicle>(includeInactive: true);
    }

    public override void Damage(Actor? source, float amount)
    {
        if (propagateDamage && vehicle)
            vehicle.Damage(source, amount);
        if (canBeDestroyed)
            base.Damage(source, amount);
    }

    protected override void SetupActivatedRigidbody(Rigidbody rigidbody)
    {
        if (vehicle)
            rigidbody.Velocity = vehicle.Velocity();
        base.SetupActivatedRigidbody(rigidbody);
    }
}
