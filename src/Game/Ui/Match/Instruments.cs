namespace Game;

/// <summary>Hides its child objects while the player has hidden the HUD.</summary>
public sealed class Instruments : Component
{
    protected override void OnFrame()
    {
        var isShown = !IngameUi.instance || IngameUi.IsShown;
        foreach (var part in Transform.Children)
            part.Object.SetActive(isShown);
    }
}
