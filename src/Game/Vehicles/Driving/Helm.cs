namespace Game;

/// <summary>A boat's wheel: it turns as the helmsman steers.</summary>
public sealed class Helm : Component
{
    public Seat? seat;
    /// <summary>Degrees at full rudder.</summary>
    public float maxAngle = 35;
    /// <summary>Full turns of the rudder a second.</summary>
    public float turnSpeed = 4;
    private float turn;

    protected override void OnFrame()
    {
        var rudder = seat && seat.occupant is { IsAlive: true } helmsman ? Math.Clamp(helmsman.controller.BoatInput().X, -1, 1) : 0;
        turn = Maths.MoveTowards(turn, rudder, turnSpeed * Clock.FrameTime);
        Transform.LocalAngles = Transform.LocalAngles with { Z = -maxAngle * turn };
    }
}
