namespace Game;

/// <summary>A flap that goes up and down with its pilot's stick.</summary>
public sealed class ControlSurface : VehicleControl
{
    public Seat? seat;
    /// <summary>How much it listens to yaw, throttle, roll and pitch.</summary>
    public Vector4 input;
    /// <summary>Degrees at full stick.</summary>
    public Vector3 rotation;
    /// <summary>Full deflections a second.</summary>
    public float turnSpeed = 4;
    [State] public float turnAmount;
    private Vector3 baseLocalEulerAngles;

    protected override void OnCreated() => baseLocalEulerAngles = Transform.LocalAngles;

    protected override void OnLateFrame()
    {
        try
        {
            var stick = seat!.occupant is { IsAlive: true } pilot ? pilot.controller.AirplaneInput() : default;
            var next = Maths.MoveTowards(turnAmount, Math.Clamp(Vector4.Dot(stick, input), -1, 1), turnSpeed * Clock.FrameTime);
            if (next == turnAmount)
                return;
            turnAmount = next;
            Transform.LocalAngles = baseLocalEulerAngles + rotation * turnAmount;
        }
        catch (Exception failure)
        {
            ModManager.HandleModException(failure);
        }
    }
}
