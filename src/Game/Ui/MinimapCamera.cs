namespace Game;

/// <summary>Takes the picture of the level from above that the minimap shows.</summary>
public sealed class MinimapCamera : Component
{
    public static MinimapCamera? instance;

    public static void Render() { }
    /// <summary>0 to 1 across the map, and the depth.</summary>
    public static Vector3 WorldToNormalizedPosition(Vector3 position) => default;
    public static Vector3 WorldToMinimapScreenPosition(Vector3 position) => default;
}
