namespace Game;

/// <summary>What places yield and everything is paid with.</summary>
public enum ResourceType { Gold, Research }
