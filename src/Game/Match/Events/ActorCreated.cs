namespace Game;

/// <summary>
/// Somebody joined the match, but has not appeared in it yet. For those who are there from the beginning this comes before <see
/// cref="MatchStarted"/>.
/// </summary>
public readonly record struct ActorCreated(Actor Actor);
