namespace Game;

/// <summary>Makes the tracks of a vehicle run as fast as it drives.</summary>
[ForAuthors("Vehicles")]
public sealed class UvVehicleTrackScroll : UvOffset
{
    /// <summary>The vehicle's own axis along which its speed is measured.</summary>
    public Vector3 speedAxis = Vector3.UnitZ;
    /// <summary>How far the texture moves for each metre that the vehicle drives, in widths and heights of the texture.</summary>
    public Vector2 offsetPerSpeed = Vector2.UnitY;
    private Vehicle? vehicle;

    protected override void OnCreated()
    {
        base.OnCreated();
        vehicle = GetInParents<Vehicle>(includeInactive: true);
    }

    protected override void OnFrame()
    {
        if (vehicle)
            IncrementOffset(offsetPerSpeed * Vector3.Dot(vehicle.Transform.ToLocalDirection(vehicle.Velocity()), speedAxis) * Clock.FrameTime);
    }
}
