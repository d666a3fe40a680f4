namespace Game;

/// <summary>A player's map was copied to a folder of its own, ready to be given to others.</summary>
public readonly record struct MapSharedByPlayer(string Name);
