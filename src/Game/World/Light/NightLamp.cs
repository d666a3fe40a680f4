namespace Game;

/// <summary>Switches its object off in matches by day: lamps burn at night.</summary>
public sealed class NightLamp : Component
{
    protected override void OnStarted() => Refresh();

    public void Refresh() => Object.SetActive(GameManager.instance && GameManager.GameParameters().nightMode);
}
