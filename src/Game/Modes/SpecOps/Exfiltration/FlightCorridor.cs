namespace Game;

/// <summary>Finds the highest obstacle below a straight flight.</summary>
public static class FlightCorridor
{
    private const float STEP = 8, HIGHEST = 1000;

    /// <summary>
    /// The lowest height at which a flight meets no obstacle: that of the highest object below it, or of the sea where there is no land.
    /// </summary>
    public static float LowestHeight(Vector3 from, Vector3 to)
    {
        var steps = (int)MathF.Ceiling((to - from).ToGround().Length() / STEP);
        var highest = to.Y;
        for (var i = 0; i <= steps; i++)
            if (Physics.Raycast(Vector3.Lerp(from, to, (float)i / Math.Max(steps, 1)) with { Y = HIGHEST }, -Vector3.UnitY, out var ground, 2 * HIGHEST, Masks.Level | 1 << Masks.UNTOUCHABLE_LAYER))
                highest = MathF.Max(highest, ground.Point.Y);
        return highest;
    }
}
