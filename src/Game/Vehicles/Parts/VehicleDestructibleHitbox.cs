namespace Game;

/// <summary>A part of a vehicle that passes its hits on, and may break off.</summary>
public sealed class VehicleDestructibleHitbox : Destructible
{
    public bool canBeDestroyed, propagateDamage = true;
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
