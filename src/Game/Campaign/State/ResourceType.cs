namespace Game;

/// <summary>The currencies of the campaign. Each side earns them with the places that it holds, and pays for everything with them.</summary>
public enum ResourceType { Gold, Research }
