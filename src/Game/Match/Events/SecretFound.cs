namespace Game;

/// <summary>The player found one of the game's secrets.</summary>
public readonly record struct SecretFound(string What);
