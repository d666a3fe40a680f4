namespace Game;

/// <summary>A camera that shows all of the generated land from above, to the right of the dialog.</summary>
public sealed class LandCamera : Component
{
    private const float PITCH = 32, ASIDE_OF_DIALOG = 0.16f, HAZE_OVER_LAND = 0.28f;

    public BiomeContainer? biomeContainer;

    protected override void OnFrame()
    {
        var size = biomeContainer!.settings.size;
        RenderSettings.FogDensity = HAZE_OVER_LAND / size;
        Transform.LocalRotation = Maths.FromAngles(PITCH, 0, 0);
        Transform.LocalPosition = Vector3.Transform(new Vector3(-ASIDE_OF_DIALOG, 0, -1.02f) * size, Transform.LocalRotation);
    }
}
