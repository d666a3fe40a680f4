namespace Game;

/// <summary>What a ray that a script casts can hit.</summary>
[Flags]
public enum WRaycastTarget
{
    Default = 1, Opaque = 3, OpaqueAndVehicles = 3, Vehicle = 12, Hitbox = 26,
    ProjectileHit = -12618245, PenetratingProjectileHit = -14715397, ActorWalkable = 2232321,
}
