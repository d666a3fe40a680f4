namespace Game;

/// <summary>The list of who fell.</summary>
public static class KillIndicatorUi
{
    public static void ShowActorMessage(string prefix, Actor actor) { }
    public static void ShowMessage(string message) { }
    public static void PlayKillChime() { }
    public static void Hide() { }
}
