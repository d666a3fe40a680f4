namespace Game;

/// <summary>Moves a camera smoothly from place to place and keeps it turned to its subject.</summary>
public sealed class FilmCamera : Component
{
    /// <summary>The places through which the camera moves, in this order, relative to its parent.</summary>
    public Vector3[] places = [];
    public Transform? subject;
    public float seconds = 18;
    private float start;

    protected override void OnStarted() => start = Clock.Time;

    protected override void OnFrame()
    {
        var way = Maths.SmoothStep(0, places.Length - 1, (Clock.Time - start) / seconds);
        var leg = Math.Min((int)way, places.Length - 2);
        Transform.LocalPosition = Between(places[Math.Max(leg - 1, 0)], places[leg], places[leg + 1], places[Math.Min(leg + 2, places.Length - 1)], way - leg);
        if (subject)
            Transform.Rotation = SMath.LookRotationRespectUp(subject.Position - Transform.Position, Vector3.UnitY);
    }

    /// <summary>A place on the smooth curve between the second and the third place; the other two decide how it bends.</summary>
    private static Vector3 Between(Vector3 before, Vector3 from, Vector3 to, Vector3 after, float t) =>
        0.5f * (2 * from + (to - before) * t + (2 * before - 5 * from + 4 * to - after) * t * t + (3 * from - before - 3 * to + after) * t * t * t);
}
