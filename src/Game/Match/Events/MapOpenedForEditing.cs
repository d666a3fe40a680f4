namespace Game;

/// <summary>The map editor has opened a map, and all its objects are there.</summary>
public readonly record struct MapOpenedForEditing(string Map);
