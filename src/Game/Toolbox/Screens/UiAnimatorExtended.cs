namespace Game;

/// <summary>
/// Makes a widget swing between two sizes and two angles, again and again, to draw the player's attention to a button, for instance.
/// </summary>
[ForAuthors("Screens")]
public sealed class UiAnimatorExtended : Component
{
    public Curve curve = Curve.Linear(Vector2.Zero, Vector2.One);
    /// <summary>Seconds that one swing takes, and seconds by which the widget is ahead of others.</summary>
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
