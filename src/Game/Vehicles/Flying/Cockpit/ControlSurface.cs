namespace Game;

/// <summary>A flap of an aircraft that moves with the pilot's controls.</summary>
[ForAuthors("Vehicles")]
public sealed class ControlSurface : VehicleControl
{
    public Seat? seat;
    /// <summary>How much yaw, throttle, roll and pitch each move the flap.</summary>
    public Vector4 input;
    /// <summary>How many degrees the flap turns at full deflection, on each axis.</summary>
    public Vector3 rotation;
    /// <summary>How quickly the flap moves: 4 means from the middle to its end in a quarter of a second.</summary>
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
