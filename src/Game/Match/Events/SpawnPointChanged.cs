namespace Game;

/// <summary>A spawn point has changed owner, or was switched on or off.</summary>
public readonly record struct SpawnPointChanged(SpawnPoint Point);
