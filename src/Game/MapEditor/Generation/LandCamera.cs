namespace Game;

/// <summary>Looks down on generated land from so far away that all of it is seen, right of the dialog.</summary>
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
