namespace Engine;

/// <summary>
/// Lights everything that the camera on the same object sees as if in a studio: its pictures look the same by day and by night, without haze.
/// </summary>
public sealed class StudioLight : Component
{
    private (Light? Sun, bool HasSun, bool Fog, AmbientMode Mode, float Intensity, Color Sky, Color Equator, Color Ground) outside;

    /// <summary>The light that is used as the sun for these pictures; null for the scene's own sun.</summary>
    public Light? Sun { get; set; }
    public float AmbientIntensity { get; set; } = 1;
    public Color Above { get; set; } = new(0.56f, 0.66f, 0.80f);
    public Color Around { get; set; } = new(0.52f, 0.52f, 0.50f);
    public Color Below { get; set; } = new(0.36f, 0.33f, 0.27f);

    protected override void OnCreated()
    {
        var camera = Need<Camera>();
        camera.BeforeCull += SwitchOn;
        camera.AfterDraw += SwitchOff;
    }

    private void SwitchOn()
    {
        outside = (RenderSettings.ChosenSun, RenderSettings.HasSun, RenderSettings.Fog, RenderSettings.AmbientMode, RenderSettings.AmbientIntensity,
            RenderSettings.AmbientSky, RenderSettings.AmbientEquator, RenderSettings.AmbientGround);
        if (Sun)
        {
            Sun.Enabled = true;
            (RenderSettings.ChosenSun, RenderSettings.HasSun) = (Sun, true);
        }
        (RenderSettings.Fog, RenderSettings.AmbientMode, RenderSettings.AmbientIntensity) = (false, AmbientMode.ThreeColors, AmbientIntensity);
        (RenderSettings.AmbientSky, RenderSettings.AmbientEquator, RenderSettings.AmbientGround) = (Above, Around, Below);
    }

    private void SwitchOff()
    {
        if (Sun)
            Sun.Enabled = false;
        (RenderSettings.ChosenSun, RenderSettings.HasSun, RenderSettings.Fog, RenderSettings.AmbientMode, RenderSettings.AmbientIntensity,
            RenderSettings.AmbientSky, RenderSettings.AmbientEquator, RenderSettings.AmbientGround) = outside;
    }
}
