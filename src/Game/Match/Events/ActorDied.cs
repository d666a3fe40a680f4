namespace Game;

/// <summary>Somebody died. A silent kill only takes him out of the match: nobody scores, nobody cries.</summary>
public readonly record struct ActorDied(Actor Actor, Actor? Killer, bool IsSilentKill)
{
    /// <summary>Whether the player killed a bot whose death may be shown to him, such as in the kill feed.</summary>
    public bool IsKillOfPlayer => !IsSilentKill && Killer && !Killer.aiControlled && Actor.controller is AiActorController { modifier.showKillMessage: true };
}
