namespace Game;

/// <summary>A place where soldiers appear has another owner, or is in play or out of play from now on.</summary>
public readonly record struct SpawnPointChanged(SpawnPoint Point);
