namespace Game;

/// <summary>The control stick in front of a pilot, which moves as he rolls and pitches. In a car it stands still.</summary>
[ForAuthors("Vehicles")]
public sealed class Joystick : VehicleControl
{
    private const int SMOOTHED_FRAMES = 10;

    public Seat? driverSeat;
    /// <summary>How many degrees the stick leans at most.</summary>
    public float maxAngle = 20;
    /// <summary>How quickly the stick moves: 5 means from the middle to its end in a fifth of a second.</summary>
    public float moveSpeed = 5;
    /// <summary>How far the stick leans: roll and pitch.</summary>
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
