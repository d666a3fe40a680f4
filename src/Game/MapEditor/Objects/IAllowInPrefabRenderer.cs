namespace Game;

/// <summary>
/// Marks components that change how an object looks in the editor, although they are no renderers. Copies that are made only to be seen keep them.
/// </summary>
public interface IAllowInPrefabRenderer;
