namespace Game;

/// <summary>Marks a scene in which no match is played, whatever its place in the list of scenes.</summary>
public sealed class NoGameplayScene : Component;
