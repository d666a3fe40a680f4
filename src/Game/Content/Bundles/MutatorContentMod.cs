namespace Game;

/// <summary>The mutators that a content pack brings.</summary>
public sealed class MutatorContentMod : ContentMod
{
    public List<MutatorEntry> mutators = [];
}
