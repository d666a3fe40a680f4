namespace Game;

/// <summary>A vehicle's headlight, which is on at night while the vehicle has a driver.</summary>
public sealed class Headlight : Component
{
    /// <summary>The bright surface of the lamp, as seen from the front.</summary>
    public Renderer? glow;
    private Vehicle? vehicle;
    private Light? lamp;

    protected override void OnCreated()
    {
        (vehicle, lamp) = (GetInParents<Vehicle>(includeInactive: true), Get<Light>());
        Shine(false);
    }

    protected override void OnStarted() => Enabled = GameManager.instance && GameManager.GameParameters().nightMode;

    protected override void OnFrame()
    {
        if (vehicle)
            Shine(!vehicle.dead && vehicle.HasDriver());
    }

    private void Shine(bool burns)
    {
        if (lamp)
            lamp.Enabled = burns;
        if (glow)
            glow.Enabled = burns;
    }
}
