namespace Game;

/// <summary>Where the sea stands and what is under it.</summary>
public static class WaterLevel
{
    public static float GetHeight() => float.MinValue;

    public static bool IsInWater(Vector3 position, out float depth)
    {
        depth = 0;
        return false;
    }

    /// <summary>Where a ray meets the surface.</summary>
    public static bool Raycast(Ray ray, out Vector3 point, float maxDistance)
    {
        point = default;
        return false;
    }
}
