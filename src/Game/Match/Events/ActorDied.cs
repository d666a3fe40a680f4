namespace Game;

/// <summary>Somebody died. A silent kill only takes him away: nobody scores, nobody cries.</summary>
public readonly record struct ActorDied(Actor Actor, Actor? Killer, bool IsSilentKill)
{
    /// <summary>The player killed a bot and may be told so.</summary>
    public bool IsKillOfPlayer => !IsSilentKill && Killer && !Killer.aiControlled && Actor.controller is AiActorController { modifier.showKillMessage: true };
}
