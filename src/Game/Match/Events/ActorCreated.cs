namespace Game;

/// <summary>Somebody joined the match; he has not lived yet. Those who are there from the beginning come before <see cref="MatchStarted"/>.</summary>
public readonly record struct ActorCreated(Actor Actor);
