namespace Game;

/// <summary>A lamp that burns at night while somebody sits at the wheel.</summary>
public sealed class Headlight : Component
{
    private Vehicle? vehicle;
    private Light? lamp;

    protected override void OnCreated()
    {
        (vehicle, lamp) = (GetInParents<Vehicle>(includeInactive: true), Get<Light>());
        if (lamp)
            lamp.Enabled = false;
    }

    protected override void OnStarted() => Enabled = GameManager.instance && GameManager.GameParameters().nightMode;

    protected override void OnFrame()
    {
        if (lamp && vehicle)
            lamp.Enabled = !vehicle.dead && vehicle.HasDriver();
    }
}
