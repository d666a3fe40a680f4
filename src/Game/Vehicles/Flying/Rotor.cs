namespace Game;

/// <summary>A rotor or propeller that turns with the engine. At speed a blurred disc is shown in place of the blades.</summary>
[ForAuthors("Vehicles")]
public sealed class Rotor : Component
{
    private const float BLURRED_POWER = 0.8f;

    /// <summary>Degrees per second at full power, on each axis.</summary>
    public Vector3 rotationSpeed = new(0, 0, 1000);
    public Renderer? solidRotorRenderer, blurredRotorRenderer;
    /// <summary>Whether the blades still cast a shadow while the disc is shown.</summary>
    public bool renderSolidRendererShadow = true;

    [State] public Vehicle.Engine? engine;
    private bool applyRotorRenderer;

    protected override void OnCreated()
    {
        if (GetInParents<Vehicle>(includeInactive: true) is { IsAlive: true } vehicle)
            engine = vehicle.engine;
        applyRotorRenderer = solidRotorRenderer && blurredRotorRenderer;
    }

    protected override void OnLateFrame()
    {
        if (engine is null)
            return;
        Transform.LocalAngles += rotationSpeed * (engine.power * Clock.FrameTime);
        if (applyRotorRenderer)
            Show(isBlurred: engine.power > BLURRED_POWER);
    }

    private void Show(bool isBlurred)
    {
        blurredRotorRenderer!.Enabled = isBlurred;
        if (renderSolidRendererShadow)
            solidRotorRenderer!.Shadows = isBlurred ? ShadowMode.Only : ShadowMode.On;
        else
            solidRotorRenderer!.Enabled = !isBlurred;
    }
}
