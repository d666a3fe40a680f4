namespace Game;

/// <summary>Light, fog and sky of the scene.</summary>
[Proxy("RenderSettings", isCallable: true)]
public static class RenderSettingsProxy
{
    /// <summary>Metres after which fog of density 1 has taken 98 % of the light.</summary>
    private const float NEARLY_ALL = 4;
    private static readonly object kept = new();

    public static Color ambientSkyColor { get => RenderSettings.AmbientSky; set => RenderSettings.AmbientSky = value; }
    public static Color ambientEquatorColor { get => RenderSettings.AmbientEquator; set => RenderSettings.AmbientEquator = value; }
    public static Color ambientGroundColor { get => RenderSettings.AmbientGround; set => RenderSettings.AmbientGround = value; }
    /// <summary>One colour for the light from all sides: above, around and below.</summary>
    public static Color ambientLight { get => RenderSettings.AmbientSky; set => RenderSettings.AmbientSky = RenderSettings.AmbientEquator = RenderSettings.AmbientGround = value; }
    public static float ambientIntensity { get => RenderSettings.AmbientIntensity; set => RenderSettings.AmbientIntensity = value; }
    public static bool fog { get => RenderSettings.Fog; set => RenderSettings.Fog = value; }
    public static Color fogColor { get => RenderSettings.FogColor; set => RenderSettings.FogColor = value; }
    public static float fogDensity { get => RenderSettings.FogDensity; set => RenderSettings.FogDensity = value; }
    public static float fogStartDistance { get => RenderSettings.FogStart; set => RenderSettings.FogStart = value; }
    /// <summary>Distance at which hardly anything can be seen: another way to set the density of the fog.</summary>
    public static float fogEndDistance
    {
        get => RenderSettings.FogStart + NEARLY_ALL / Math.Max(RenderSettings.FogDensity, 1e-6f);
        set => RenderSettings.FogDensity = NEARLY_ALL / Math.Max(value - RenderSettings.FogStart, 1);
    }
    /// <summary>A material with the shader "skybox"; nil for the camera's plain colour.</summary>
    public static Material? skybox
    {
        get => RenderSettings.HasSky ? RenderSettings.Sky : null;
        set => (RenderSettings.Sky, RenderSettings.HasSky) = (value ?? RenderSettings.Sky, value is not null);
    }
    /// <summary>The light that throws shadows and stands in the sky; nil for none.</summary>
    public static Light? sun { get => RenderSettings.Sun; set => (RenderSettings.Sun, RenderSettings.HasSun) = (value, value != null); }

    // Scripts may set these, but this renderer has no use for them.
    public static Color subtractiveShadowColor { get => kept.Kept(new Color(0.42f, 0.48f, 0.63f)); set => kept.Keep(value); }
    public static float flareFadeSpeed { get => kept.Kept(3f); set => kept.Keep(value); }
    public static float flareStrength { get => kept.Kept(1f); set => kept.Keep(value); }
    public static float haloStrength { get => kept.Kept(0.5f); set => kept.Keep(value); }
    public static float reflectionIntensity { get => kept.Kept(1f); set => kept.Keep(value); }
    public static int defaultReflectionResolution { get => kept.Kept(128); set => kept.Keep(value); }
    public static int reflectionBounces { get => kept.Kept(1); set => kept.Keep(value); }
    public static Texture? customReflection => null;
}
