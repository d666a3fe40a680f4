namespace Game;

public sealed partial class InstantActionMaps
{
    /// <summary>Starts a match on a level with the usual rules.</summary>
    /// <param name="name">What the player reads while the level comes.</param>
    public static void StartGame(string sceneName, string name) =>
        GameManager.StartLevel(new MapEntry { name = name, sceneName = sceneName }, GameManager.GameParameters());
}
