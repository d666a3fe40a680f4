namespace Game;

/// <summary>
/// Somebody joined the match, but has not appeared in it yet. For those who take part from the beginning, this event comes
/// before <see cref="MatchStarted"/>.
/// </summary>
public readonly record struct ActorCreated(Actor Actor);
