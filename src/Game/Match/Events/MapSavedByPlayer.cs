namespace Game;

/// <summary>A player's map was saved under the name that he gave it. Automatic copies raise no event.</summary>
public readonly record struct MapSavedByPlayer(string Map);
