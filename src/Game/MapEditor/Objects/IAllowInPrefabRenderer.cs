namespace Game;

/// <summary>
/// Marks components that are no renderers but belong to how a thing looks in the editor, so that copies made for show keep them.
/// </summary>
public interface IAllowInPrefabRenderer;
