namespace Game;

/// <summary>
/// Keeps its object pointing in the same direction while the vehicle under it turns, such as a gun or a searchlight that stays on its
/// target.
/// </summary>
[ForAuthors("Followers")]
public sealed class IndependentRotation : Component
{
    /// <summary>If a seat is given, the heading is kept only while somebody sits in it.</summary>
    public Seat? onlyWhenSeatTaken;
    private Vector3 targetDirection;
    private bool active;

    protected override void OnCreated()
    {
        if (!onlyWhenSeatTaken)
            Activate();
    }

    public void Activate()
    {
        targetDirection = Transform.Forward.ToGround().Normalized();
        active = true;
    }

    public void Deactivate() => active = false;

    protected override void OnLateFrame()
    {
        if (onlyWhenSeatTaken && onlyWhenSeatTaken.IsOccupied() != active)
        {
            if (active)
                Deactivate();
            else
                Activate();
        }
        if (!active)
            return;
        var up = Transform.Parent ? Transform.Parent.Up : Vector3.UnitY;
        Transform.Rotation = Maths.Look(targetDirection - up * Vector3.Dot(targetDirection, up), up);
    }
}
