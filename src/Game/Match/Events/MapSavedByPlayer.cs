namespace Game;

/// <summary>A player's map lies on the disk under the name he gave it; automatic copies do not count.</summary>
public readonly record struct MapSavedByPlayer(string Map);
