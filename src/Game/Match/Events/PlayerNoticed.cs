namespace Game;

/// <summary>A bot begins to notice the player.</summary>
public readonly record struct PlayerNoticed(AiActorController Bot);
