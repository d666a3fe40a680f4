namespace Game;

/// <summary>Somebody lost health or balance. If he has no health left, <see cref="ActorDied"/> follows.</summary>
public readonly record struct ActorHurt(Actor Actor, Actor? Source, bool IsByBomb)
{
    /// <summary>Whether the player has just killed an enemy with this hit.</summary>
    public bool IsEnemyKilledByPlayer => Actor is { aiControlled: true, health: <= 0 } && Source is { IsAlive: true, aiControlled: false } player && player.team != Actor.team;
}
