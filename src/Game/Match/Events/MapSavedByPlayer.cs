namespace Game;

/// <summary>The player has saved a map under the name that he gave it. Automatic saves don't raise this event.</summary>
public readonly record struct MapSavedByPlayer(string Map);
