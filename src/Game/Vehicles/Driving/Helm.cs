namespace Game;

/// <summary>A boat's steering wheel, which turns as the driver steers.</summary>
public sealed class Helm : Component
{
    public Seat? seat;
    /// <summary>How many degrees the wheel turns when the driver steers fully.</summary>
    public float maxAngle = 35;
    /// <summary>How quickly the wheel turns: 4 means from the middle to its end in a quarter of a second.</summary>
    public float turnSpeed = 4;
    private float turn;

    protected override void OnFrame()
    {
        var rudder = seat && seat.occupant is { IsAlive: true } helmsman ? Math.Clamp(helmsman.controller.BoatInput().X, -1, 1) : 0;
        turn = Maths.MoveTowards(turn, rudder, turnSpeed * Clock.FrameTime);
        Transform.LocalAngles = Transform.LocalAngles with { Z = -maxAngle * turn };
    }
}
