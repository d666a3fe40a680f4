namespace Game;

/// <summary>Makes a burning vehicle spin out of control. The more power its engine still has, the faster it spins.</summary>
[ForAuthors("Vehicles")]
public sealed class SpinWhenBurning : Component
{
    /// <summary>The least and the greatest force that turns the vehicle, on each axis.</summary>
    public Vector3 minTorque, maxTorque;
    /// <summary>For each axis, whether the direction of the spin is chosen at random.</summary>
    public bool allowFlipX, allowFlipY, allowFlipZ;
    [State] public Vector3 torque;
    private Vehicle? vehicle;

    protected override void OnCreated()
    {
        vehicle = GetInParents<Vehicle>(includeInactive: true);
        torque = new Vector3(Draw(minTorque.X, maxTorque.X, allowFlipX), Draw(minTorque.Y, maxTorque.Y, allowFlipY), Draw(minTorque.Z, maxTorque.Z, allowFlipZ));

        static float Draw(float min, float max, bool mayFlip) => Dice.Game.Range(min, max) * (mayFlip && Dice.Game.Chance(0.5f) ? -1 : 1);
    }

    protected override void OnPhysicsStep()
    {
        if (vehicle is { IsAlive: true, burning: true, dead: false, rigidbody: { IsAlive: true } body })
            body.AddRelativeTorque(torque * vehicle.engine.power);
    }
}
