namespace Game;

/// <summary>Marks an object whose light was worked out beforehand.</summary>
public sealed class LoadLightMap : Component;
