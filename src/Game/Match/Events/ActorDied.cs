namespace Game;

/// <summary>Somebody died. A silent kill only takes him away: nobody scores, nobody cries.</summary>
public readonly record struct ActorDied(Actor Actor, Actor? Killer, bool IsSilentKill);
