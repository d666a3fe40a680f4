namespace Game;

/// <summary>A bot has started to notice the player.</summary>
public readonly record struct PlayerNoticed(AiActorController Bot);
