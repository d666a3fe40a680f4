namespace Game;

/// <summary>Shows what hangs below it only while the player sees his other signs: whoever hides those wants a clean picture.</summary>
public sealed class Instruments : Component
{
    protected override void OnFrame()
    {
        var isShown = !IngameUi.instance || IngameUi.IsShown;
        foreach (var part in Transform.Children)
            part.Object.SetActive(isShown);
    }
}
