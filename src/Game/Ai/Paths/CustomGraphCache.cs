namespace Game;

/// <summary>
/// Names the files with a level's navigation graphs and cover points, which were computed in advance so that no player has to wait for
/// them.
/// </summary>
public sealed class CustomGraphCache : Component
{
    /// <summary>Content paths of the two files that a run with -generatenavcache has written.</summary>
    [ContentName] public string cache = "", cacheCoverPoints = "";
}
