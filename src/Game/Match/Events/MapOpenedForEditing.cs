namespace Game;

/// <summary>The map editor shows a map with all that stands on it.</summary>
public readonly record struct MapOpenedForEditing(string Map);
