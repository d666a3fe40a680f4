namespace Game;

/// <summary>Makes its camera draw without the sun while the player stands in the shade. Other cameras are not affected.</summary>
public sealed class FPLightIntensity : Component
{
    [State] public bool isInShadow;
    private Light? sunlight;
    private Color originalColor;

    protected override void OnCreated()
    {
        if (Get<Camera>() is not { IsAlive: true } camera)
            return;
        camera.BeforeCull += Dim;
        camera.AfterDraw += Restore;
    }

    private void Dim()
    {
        sunlight = isInShadow && GameManager.instance ? GameManager.instance.sceneSunlight : null;
        if (!sunlight)
            return;
        originalColor = sunlight.Color;
        sunlight.Color = Color.Black;
    }

    private void Restore()
    {
        if (sunlight)
            sunlight.Color = originalColor;
        sunlight = null;
    }
}
