namespace Game;

/// <summary>Marks an object whose light was worked out beforehand.</summary>
[ForAuthors("Marks")]
public sealed class LoadLightMap : Component;
