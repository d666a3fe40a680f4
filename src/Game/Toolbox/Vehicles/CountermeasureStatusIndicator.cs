namespace Game;

/// <summary>Shows in a cockpit whether the flares are ready to be used.</summary>
[ForAuthors("Vehicles")]
public sealed class CountermeasureStatusIndicator : ReadySign
{
    public Vehicle? vehicle;

    protected override void OnFrame()
    {
        if (vehicle)
            Show(vehicle.CountermeasuresAreReady());
    }
}
