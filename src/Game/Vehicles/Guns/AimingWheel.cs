namespace Game;

/// <summary>A hand wheel that turns along with the gun, or with the wheels of a car.</summary>
public sealed class AimingWheel : Component
{
    public enum Axis { X, Y, Z }

    public Transform? target;
    /// <summary>Which of the target's angles it follows, and how many times as far.</summary>
    public Axis axis;
    public float rotationMultiplier = 5;
    private float shown = float.NaN;

    protected override void OnFrame()
    {
        if (!target || Maths.WrapAngle(target.LocalAngles[(int)axis]) is var angle && angle == shown)
            return;
        shown = angle;
        Transform.LocalAngles = Transform.LocalAngles with { Z = rotationMultiplier * angle };
    }
}
