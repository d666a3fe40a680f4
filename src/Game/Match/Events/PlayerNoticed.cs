namespace Game;

/// <summary>A bot begins to make out the player.</summary>
public readonly record struct PlayerNoticed(AiActorController Bot);
