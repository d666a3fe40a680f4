namespace Game;

/// <summary>The player came upon something that few find.</summary>
public readonly record struct SecretFound(string What);
