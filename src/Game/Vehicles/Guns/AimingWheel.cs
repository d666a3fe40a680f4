namespace Game;

/// <summary>A hand wheel that turns with a gun, or with the wheels of a car.</summary>
[ForAuthors("Vehicles")]
public sealed class AimingWheel : Component
{
    public enum Axis { X, Y, Z }

    public Transform? target;
    /// <summary>The axis of the target whose angle this wheel follows. The wheel turns <see cref="rotationMultiplier"/> times as far.</summary>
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
