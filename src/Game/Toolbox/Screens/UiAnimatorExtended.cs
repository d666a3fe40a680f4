namespace Game;

/// <summary>Moves a widget between two scales and two rotations along a curve, and never beyond them.</summary>
public sealed class UiAnimatorExtended : Component
{
    public Curve curve = Curve.Linear(Vector2.Zero, Vector2.One);
    public float periodTime = 1, phaseOffset;
    public Vector3 startScale = Vector3.One, endScale = Vector3.One;
    public Vector3 startRotation, endRotation;

    protected override void OnFrame()
    {
        var a = Math.Clamp(curve.At((Clock.Time + phaseOffset) % periodTime / periodTime), 0, 1);
        Transform.LocalScale = Vector3.Lerp(startScale, endScale, a);
        Transform.LocalAngles = Vector3.Lerp(startRotation, endRotation, a);
    }
}
