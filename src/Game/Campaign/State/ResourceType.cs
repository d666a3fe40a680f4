namespace Game;

/// <summary>The currencies of the campaign: places yield them, and everything is paid for with them.</summary>
public enum ResourceType { Gold, Research }
