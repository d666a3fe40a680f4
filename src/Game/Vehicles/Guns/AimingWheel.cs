namespace Game;

/// <summary>A hand wheel that turns along with the gun.</summary>
public sealed class AimingWheel : Component
{
    public enum Axis { X, Y, Z }

    public Transform? target;
    /// <summary>Which of the target's angles it follows, and how many times as far.</summary>
    public Axis axis;
    public float rotationMultiplier = 5;

    protected override void OnFrame()
    {
        if (target)
            Transform.LocalAngles = Transform.LocalAngles with { Z = rotationMultiplier * Maths.WrapAngle(target.LocalAngles[(int)axis]) };
    }
}
