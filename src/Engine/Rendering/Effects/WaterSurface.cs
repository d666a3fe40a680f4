namespace Engine;

/// <summary>The upper side of a sea, a lake or a pool, in the plane of its object. What lies below shows through by its depth.</summary>
public sealed class WaterSurface : Component
{
    private static readonly List<WaterSurface> active = [];

    internal static List<WaterSurface> Active => active;

    /// <summary>Metres along x and z; 0 goes on to the horizon.</summary>
    public Vector2 Size { get; set; }
    /// <summary>Names a material with the shader "water"; empty for the usual sea.</summary>
    public Material? Material { get; set; }

    protected override void OnEnabled() => active.Add(this);
    protected override void OnDisabled() => active.Remove(this);

    [ResetsStatics]
    private static void Reset() => active.Clear();
}
