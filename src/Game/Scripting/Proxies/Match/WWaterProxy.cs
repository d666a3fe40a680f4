namespace Game;

[Proxy("Water")]
public static class WWaterProxy
{
    public static bool IsInWater(Vector3 position) => WaterLevel.IsInWater(position);
    /// <summary>Metres below the surface of the water; −1 outside of water.</summary>
    public static float GetWaterDepth(Vector3 position) => WaterLevel.IsInWater(position, out var depth) ? depth : -1;
    public static float GetWaterLevel() => WaterLevel.instance!.height;
    public static void SetWaterLevel(float height) => WaterLevel.instance!.Rise(height);
    /// <summary>Where a ray meets water, or nil.</summary>
    public static RayHit? Raycast(Ray ray, float range) => WaterLevel.Raycast(ray, out var hit) && hit.Distance <= range ? hit : null;
}
