namespace Game;

/// <summary>A map in the player's folder.</summary>
/// <param name="fileName">Name of the file without its ending.</param>
public readonly record struct MapDescriptorInfo(MapDescriptorDataHeader header, string filePath, string fileName);
