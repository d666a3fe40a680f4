namespace Game;

/// <summary>Turns with the engine of its vehicle; at speed a blurred disc takes the place of the blades.</summary>
public sealed class Rotor : Component
{
    private const float BLURRED_POWER = 0.8f;

    /// <summary>Degrees a second at full power.</summary>
    public Vector3 rotationSpeed = new(0, 0, 1000);
    public Renderer? solidRotorRenderer, blurredRotorRenderer;
    /// <summary>The blades go on casting their shadow when they are no longer seen.</summary>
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
