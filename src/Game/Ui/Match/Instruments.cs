namespace Game;

/// <summary>Shows its child objects only while the HUD is shown: whoever hides the HUD wants to see nothing but the battle.</summary>
public sealed class Instruments : Component
{
    protected override void OnFrame()
    {
        var isShown = !IngameUi.instance || IngameUi.IsShown;
        foreach (var part in Transform.Children)
            part.Object.SetActive(isShown);
    }
}
