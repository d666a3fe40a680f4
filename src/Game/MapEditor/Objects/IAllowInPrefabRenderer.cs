namespace Game;

/// <summary>Marks components that belong to the looks of a thing in the editor, although they do more than being seen.</summary>
public interface IAllowInPrefabRenderer;
