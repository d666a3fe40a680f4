namespace Game;

/// <summary>A place where soldiers appear has got another owner, or was put in or out of play.</summary>
public readonly record struct SpawnPointChanged(SpawnPoint Point);
