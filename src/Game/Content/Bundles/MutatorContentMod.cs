namespace Game;

/// <summary>The mutators that a content pack brings.</summary>
public sealed class MutatorContentMod : Component
{
    public List<MutatorEntry> mutators = [];
}
