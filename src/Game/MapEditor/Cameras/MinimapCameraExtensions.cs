namespace Game;

/// <summary>Moves the camera of the minimap, and changes its zoom, so that it sees the wanted part of the level.</summary>
public static class MinimapCameraExtensions
{
    /// <summary>The field of view, in degrees, with which a camera at this height sees ground of this width.</summary>
    public static float ComputeFov(float height, float viewWidth) => 2 * MathF.Atan2(viewWidth / 2, height) * Maths.RadiansToDegrees;

    public static void ResizeToIncludeAllTerrain(this MinimapCamera self, MapEditorTerrain terrain) =>
        Eye(self).FieldOfView = ComputeFov(self.Transform.Position.Y, terrain.GetTerrain().Data.Size.X);

    public static void AdjustZoomAndPosition(this MinimapCamera self, MapEditorTerrain? terrain, IReadOnlyList<MeoCapturePoint>? capturePoints)
    {
        var points = new List<Vector3>();
        if (terrain)
        {
            var (corner, size) = (terrain.GetTerrain().Transform.Position, terrain.GetTerrain().Data.Size.X);
            points.AddRange([corner, corner + Vector3.UnitX * size, corner + Vector3.UnitZ * size, corner + new Vector3(size, 0, size)]);
        }
        // When only capture points are to be seen, they are shown with some ground around them.
        var room = terrain ? default : new Vector3(20, 0, 20);
        foreach (var point in capturePoints ?? [])
            points.AddRange([point.Transform.Position - room, point.Transform.Position + room]);
        self.ShowAllPoints(points);
    }

    /// <summary>Makes the camera look straight down and show all these points. Without any the view stays as it is.</summary>
    public static void ShowAllPoints(this MinimapCamera self, IEnumerable<Vector3> points)
    {
        var eye = Eye(self);
        var height = eye.Transform.Position.Y;
        points = [.. points.Where(point => point.Y < height)];
        if (!points.Any())
            return;
        Vector2 least = new(float.MaxValue), most = new(float.MinValue);
        foreach (var point in points)
            (least, most) = (Vector2.Min(least, new(point.X, point.Z)), Vector2.Max(most, new(point.X, point.Z)));
        var middle = (least + most) / 2;
        eye.Transform.Position = new Vector3(middle.X, height, middle.Y);
        eye.FieldOfView = points.Max(point => ComputeFov(height - point.Y, 2 * Math.Max(Math.Abs(point.X - middle.X), Math.Abs(point.Z - middle.Y))));
    }

    private static Camera Eye(MinimapCamera map) => map.GetInChildren<Camera>(includeInactive: true)!;
}
