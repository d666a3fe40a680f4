namespace Game;

/// <summary>What a coroutine of a script yields to sleep for a while.</summary>
public readonly record struct WWaitForSeconds(float seconds);
