namespace Game;

[Proxy("GameManager")]
public static class WGameManagerProxy
{
    /// <summary>Whether the player sees what the game mode shows, such as the score.</summary>
    public static bool hudGameModeEnabled { get => GameManager.instance.hudEnabled; set => GameManager.instance.hudEnabled = value; }
    /// <summary>Whether the player sees his health, weapon and the like.</summary>
    public static bool hudPlayerEnabled { get => IngameUi.instance is { IsAlive: true, forceHide: false }; set => IngameUi.SetVisibility(value); }
    public static int buildNumber => GameManager.instance.buildNumber;
    public static bool isBetaBuild => GameManager.instance.isBeta;
    public static bool isPaused => GameManager.IsPaused();
    public static string GetTeamName(WTeam team) => GameManager.GetTeamName((int)team);
    /// <summary>Name of a side in its colour, for texts.</summary>
    public static string GetRichTextColorTeamName(WTeam team) => GameManager.GetRichTextColorTeamName((int)team);
}
