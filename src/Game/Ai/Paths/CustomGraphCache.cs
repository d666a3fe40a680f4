namespace Game;

/// <summary>Brings the ways and the cover of a level with it, so that nobody waits while they are looked for.</summary>
public sealed class CustomGraphCache : Component
{
    /// <summary>Content paths of the two files that a run with -generatenavcache has written.</summary>
    [ContentName] public string cache = "", cacheCoverPoints = "";
}
