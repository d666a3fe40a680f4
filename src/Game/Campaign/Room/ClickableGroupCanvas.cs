namespace Game;

/// <summary>Shows a screen only while the player is in certain views of the command room.</summary>
public sealed class ClickableGroupCanvas : Component
{
    public int[] activeClickableGroups = [];
    /// <summary>Whether the screen is shown in all other views instead.</summary>
    public bool invertActiveGroups;
    public bool autoHideOnStartBattleUIOpen = true;
    private Canvas canvas = null!;

    protected override void OnCreated() => canvas = Get<Canvas>()!;

    protected override void OnFrame() =>
        canvas.Enabled = !(autoHideOnStartBattleUIOpen && StartBattleUi.IsOpen()) && !IsCovered
            && ClickableManager.IsAnyClickableGroupActive(activeClickableGroups) != invertActiveGroups;

    /// <summary>Whether a technology tree is open: it covers everything, and texts would shine through it.</summary>
    private static bool IsCovered => CommandRoomMainCamera.instance is { IsAlive: true, isLocked: true };
}
