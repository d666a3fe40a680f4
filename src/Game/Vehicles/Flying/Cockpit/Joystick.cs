namespace Game;

/// <summary>Moves the stick between a driver's knees as he steers.</summary>
public sealed class Joystick : VehicleControl
{
    private const int SMOOTHED_FRAMES = 10;

    public Seat? driverSeat;
    /// <summary>Degrees.</summary>
    public float maxAngle = 20;
    /// <summary>Full deflections a second.</summary>
    public float moveSpeed = 5;
    /// <summary>Roll and pitch.</summary>
    [State] public Vector2 movement;
    private readonly MeanFilterVector3 filteredEuler = new(SMOOTHED_FRAMES);

    protected override void OnFrame()
    {
        try
        {
            var stick = driverSeat!.occupant is { IsAlive: true } driver ? driver.controller.AirplaneInput() : default;
            var way = Vehicle.Clamp2(new Vector2(stick.Z, stick.W)) - movement;
            movement += way.Normalized() * MathF.Min(way.Length(), moveSpeed * Clock.FrameTime);
            var (pitch, roll) = (movement.Y * maxAngle, movement.X * maxAngle);
            var isHelicopter = vehicleInputType == VehicleInput.Helicopter;
            var tilt = filteredEuler.Tick(isHelicopter ? new Vector3(pitch, 0, -roll) : new Vector3(pitch, roll, 0));
            var angles = Transform.LocalAngles;
            Transform.LocalAngles = isHelicopter ? tilt with { Y = angles.Y } : tilt with { Z = angles.Z };
        }
        catch (Exception failure)
        {
            ModManager.HandleModException(failure);
        }
    }
}
