namespace Game;

/// <summary>The grid to which objects snap while its key is held.</summary>
internal static class Grid
{
    public static Vector3 Snap(Vector3 point) => MeInput.instance!.SnapToGridModifier ? Snap(point, MapEditor.instance!.GetGridSize()) : point;

    /// <summary>
    /// Moves a point to the nearest point of the grid. Halfway between two, it takes the even multiple of the grid's size.
    /// </summary>
    public static Vector3 Snap(Vector3 point, float size) => new(Snap(point.X, size), Snap(point.Y, size), Snap(point.Z, size));

    private static float Snap(float value, float size) => MathF.Round(value / size) * size;
}
