namespace Game;

/// <summary>Fits the view of a map from above to what shall be seen on it.</summary>
public static class MinimapCameraExtensions
{
    /// <summary>The angle, in degrees, that shows a width from a height.</summary>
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
        if (capturePoints is not null)
            points.AddRange(capturePoints.Select(point => point.Transform.Position));
        self.ShowAllPoints(points);
    }

    /// <summary>Without points the view stays as it is.</summary>
    public static void ShowAllPoints(this MinimapCamera self, IReadOnlyList<Vector3> points)
    {
        var eye = Eye(self);
        var (place, ahead) = (eye.Transform.Position, eye.Transform.Forward);
        Vector2 least = new(float.MaxValue), most = new(float.MinValue);
        foreach (var point in points)
        {
            var way = (point - place).Normalized();
            var approach = Vector3.Dot(way, ahead);
            if (approach < 1e-6f)
                continue;
            var met = place + way * (eye.Far / approach);
            (least, most) = (Vector2.Min(least, new(met.X, met.Z)), Vector2.Max(most, new(met.X, met.Z)));
        }
        if (most.X < least.X)
            return;
        var (middle, size) = ((least + most) / 2, most - least);
        eye.Transform.Position = new Vector3(middle.X, place.Y, middle.Y);
        eye.FieldOfView = ComputeFov(eye.Far, Math.Max(size.X, size.Y));
    }

    private static Camera Eye(MinimapCamera map) => map.GetInChildren<Camera>(includeInactive: true)!;
}
