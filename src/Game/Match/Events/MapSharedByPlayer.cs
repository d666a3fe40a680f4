namespace Game;

/// <summary>A player's map lies in a folder of its own, ready for others.</summary>
public readonly record struct MapSharedByPlayer(string Name);
