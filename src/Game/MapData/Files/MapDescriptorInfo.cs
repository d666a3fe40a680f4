namespace Game;

/// <summary>A map in the player's folder.</summary>
/// <param name="fileName">Without its ending.</param>
public readonly record struct MapDescriptorInfo(MapDescriptorDataHeader header, string filePath, string fileName);
