namespace Game;

/// <summary>Lets a level bring its paths and its cover in files, so that nobody has to wait for them to be computed.</summary>
public sealed class CustomGraphCache : Component
{
    /// <summary>Content paths of the two files that a run with -generatenavcache has written.</summary>
    [ContentName] public string cache = "", cacheCoverPoints = "";
}
