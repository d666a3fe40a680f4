namespace Game;

/// <summary>Looks down on generated land from so far away that all of it is seen, right of the dialog.</summary>
public sealed class LandCamera : Component
{
    private const float pitch = 32, asideOfDialog = 0.16f, hazeOverLand = 0.28f;

    public BiomeContainer? biomeContainer;

    protected override void OnFrame()
    {
        var size = biomeContainer!.settings.size;
        RenderSettings.FogDensity = hazeOverLand / size;
        Transform.LocalRotation = Maths.FromAngles(pitch, 0, 0);
        Transform.LocalPosition = Vector3.Transform(new Vector3(-asideOfDialog, 0, -1.02f) * size, Transform.LocalRotation);
    }
}
