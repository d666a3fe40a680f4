namespace Game;

/// <summary>Something that scripts listen to, and that they may take upon themselves.</summary>
public sealed class ScriptEvent
{
    /// <summary>A listener dealt with it: the caller does nothing more.</summary>
    public bool isConsumed;
}
