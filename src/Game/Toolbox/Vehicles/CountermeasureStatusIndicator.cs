namespace Game;

/// <summary>Tells a pilot in the cockpit whether he has flares again.</summary>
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
