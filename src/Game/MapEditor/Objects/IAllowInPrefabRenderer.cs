namespace Game;

/// <summary>Marks parts of a template that belong to its looks in the editor, though they act.</summary>
public interface IAllowInPrefabRenderer;
