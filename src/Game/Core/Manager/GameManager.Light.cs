namespace Game;

/// <summary>The light of the scene, measured for effects and objects that have to match it.</summary>
public sealed partial class GameManager
{
    public Color sceneAmbientColor, sceneSunlightColor;
    public Light? sceneSunlight;

    /// <summary>Whether nothing stands between the sun and a place; also true where no sun shines at all.</summary>
    public static bool IsInSunlight(Vector3 position) =>
        !instance.sceneSunlight || !Physics.Raycast(position, -instance.sceneSunlight.Transform.Forward, out _, 9999, SUNLIGHT_RAY_MASK);

    private const int SUNLIGHT_RAY_MASK = Masks.Solid;

    /// <summary>Finds the level's sun, and works out the colours of its light and of the ambient light.</summary>
    public void UpdateSceneLight()
    {
        var (sky, equator, ground) = (RenderSettings.AmbientSky.ToVector(), RenderSettings.AmbientEquator.ToVector(), RenderSettings.AmbientGround.ToVector());
        var ambient = RenderSettings.AmbientMode switch
        {
            AmbientMode.Flat => sky,
            AmbientMode.ThreeColors => (sky + equator + ground) * 0.333f,
            _ => (sky + equator + ground) / 3 * RenderSettings.AmbientIntensity,
        };
        sceneAmbientColor = new Color(ambient.X, ambient.Y, ambient.Z);
        sceneSunlight = Scenes.FindAll<Light>().FindAll(light => light.Type == LightType.Sun).MaxBy(light => light.Intensity);
        if (sceneSunlight)
        {
            var (color, intensity) = (sceneSunlight.Color, sceneSunlight.Intensity);
            sceneSunlightColor = new Color(color.R * intensity, color.G * intensity, color.B * intensity);
        }
        if (!IsIngame())
            return;
        // The top layer is for portraits, which bring their own light.
        foreach (var light in Scenes.FindAll<Light>())
            light.CullingMask &= int.MaxValue;
    }
}
