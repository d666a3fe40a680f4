namespace Game;

/// <summary>Light, fog and sky of the scene.</summary>
[Proxy("RenderSettings")]
public static class RenderSettingsProxy
{
    private static readonly object kept = new();

    public static Color ambientSkyColor { get => RenderSettings.AmbientSky; set => RenderSettings.AmbientSky = value; }
    public static Color ambientEquatorColor { get => RenderSettings.AmbientEquator; set => RenderSettings.AmbientEquator = value; }
    public static Color ambientGroundColor { get => RenderSettings.AmbientGround; set => RenderSettings.AmbientGround = value; }
    /// <summary>The same from all sides.</summary>
    public static Color ambientLight { get => RenderSettings.AmbientSky; set => RenderSettings.AmbientSky = RenderSettings.AmbientEquator = RenderSettings.AmbientGround = value; }
    public static float ambientIntensity { get => RenderSettings.AmbientIntensity; set => RenderSettings.AmbientIntensity = value; }
    public static bool fog { get => RenderSettings.Fog; set => RenderSettings.Fog = value; }
    public static Color fogColor { get => RenderSettings.FogColor; set => RenderSettings.FogColor = value; }
    public static float fogDensity { get => RenderSettings.FogDensity; set => RenderSettings.FogDensity = value; }
    public static float fogStartDistance { get => RenderSettings.FogStart; set => RenderSettings.FogStart = value; }
    public static float fogEndDistance { get => kept.Kept(300f); set => kept.Keep(value); }
    public static Material? skybox { get => RenderSettings.Sky; set => RenderSettings.Sky = value ?? RenderSettings.Sky; }
    public static Light? sun { get => RenderSettings.Sun; set => RenderSettings.Sun = value; }

    // This renderer has no use for these.
    public static Color subtractiveShadowColor { get => kept.Kept(new Color(0.42f, 0.48f, 0.63f)); set => kept.Keep(value); }
    public static float flareFadeSpeed { get => kept.Kept(3f); set => kept.Keep(value); }
    public static float flareStrength { get => kept.Kept(1f); set => kept.Keep(value); }
    public static float haloStrength { get => kept.Kept(0.5f); set => kept.Keep(value); }
    public static float reflectionIntensity { get => kept.Kept(1f); set => kept.Keep(value); }
    public static int defaultReflectionResolution { get => kept.Kept(128); set => kept.Keep(value); }
    public static int reflectionBounces { get => kept.Kept(1); set => kept.Keep(value); }
    public static Texture? customReflection => null;
}
