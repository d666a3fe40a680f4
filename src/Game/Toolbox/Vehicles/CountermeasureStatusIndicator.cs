namespace Game;

/// <summary>Tells a pilot whether he has flares again.</summary>
public sealed class CountermeasureStatusIndicator : ReadySign
{
    public Vehicle? vehicle;

    protected override void OnFrame()
    {
        if (vehicle)
            Show(vehicle.CountermeasuresAreReady());
    }
}
