namespace Game;

public sealed partial class InstantActionMaps
{
    /// <summary>Starts a match on a level with the usual rules.</summary>
    public static void StartGame(string sceneName) =>
        GameManager.StartLevel(new MapEntry { name = sceneName, sceneName = sceneName }, GameManager.GameParameters());
}
