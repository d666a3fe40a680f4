namespace Game;

/// <summary>A part of a vehicle that passes its hits on, and may break off.</summary>
[ForAuthors("Vehicles")]
public sealed class VehicleDestructibleHitbox : Destructible
{
    /// <summary>It breaks off when its own health has gone.</summary>
    public bool canBeDestroyed;
    /// <summary>The vehicle feels what hits it.</summary>
    public bool propagateDamage = true;
    /// <summary>Else that which it is a part of.</summary>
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
