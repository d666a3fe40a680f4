namespace Game;

/// <summary>
/// Draws marks that are only visible through night-vision goggles, which switch it on. Nothing has such a mark yet, so nothing is drawn.
/// </summary>
public sealed class IRFlaresRenderer : Component
{
    public const float BRIGHTNESS_BASE = 0.06f, BRIGHTNESS_WAVE_AMPLITUDE = 0.04f, BRIGHTNESS_WAVE_FREQUENCY = 8;

    public static IRFlaresRenderer? instance;

    public Mesh? mesh;
    public Material? material;
    [State] public bool drawFlares;

    public static void SetFlareRenderingEnabled(bool enabled)
    {
        if (instance)
            instance.drawFlares = enabled;
    }

    protected override void OnCreated() => instance = this;
}
