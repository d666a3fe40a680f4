namespace Game;

/// <summary>Makes a widget pulse or swing along a curve, over and over.</summary>
public sealed class UiAnimator : Component
{
    public Curve curve = new();
    /// <summary>Seconds that one pass along the curve takes.</summary>
    public float periodTime = 1;
    public Vector3 scale = Vector3.One;
    public Vector3 rotation;
    public TimedAction action;

    protected override void OnFrame()
    {
        var a = curve.At(Clock.Time % periodTime / periodTime);
        Transform.LocalScale = a * scale;
        Transform.LocalAngles = a * rotation;
    }
}
