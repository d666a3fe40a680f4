namespace Game;

/// <summary>Base of the lists in which a content pack names what it brings. A pack has one of each kind.</summary>
public abstract class ContentMod : Component, IProofread
{
    string? IProofread.FindMistake()
    {
        var kind = GetType();
        return Object.Components.First(other => other.GetType() == kind) == this ? null
            : GameManager.Localized($"已有 {kind.Name}，这一个不起作用。请把内容写进第一个。", $"there is a {kind.Name} already, and this one does nothing. Put what it holds into the first.");
    }
}
