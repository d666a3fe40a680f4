namespace Game;

/// <summary>
/// Layer masks: what lines of sight, shots and feet can hit. The numbers of the layers are written in templates and maps and never change; the
/// type whose objects lie on a layer names its number.
/// </summary>
public static class Masks
{
    /// <summary>The layer of the water surfaces on which boats find their way.</summary>
    public const int WATER_LAYER = 4;
    /// <summary>Layers that no shot meets. Things on the second one still hide soldiers from bots.</summary>
    public const int UNTOUCHABLE_LAYER = 22, SIGHT_BLOCKER_LAYER = 23;

    public const int Level = 1 << Projectile.LEVEL_LAYER;
    public const int LevelAndVehicles = Level | 1 << Vehicle.LAYER;
    /// <summary>What a soldier can stand on.</summary>
    public const int Ground = LevelAndVehicles | 1 << Actor.ACTOR_COLLISION_LAYER | 1 << Projectile.PROJECTILE_PENETRATE_LAYER;
    /// <summary>What hides one soldier from another.</summary>
    public const int Sight = Level | 1 << SIGHT_BLOCKER_LAYER;
    public const int SightAndVehicles = Sight | 1 << Vehicle.LAYER;
    /// <summary>Soldiers, standing and fallen; those in seats have a layer of their own.</summary>
    public const int Bodies = 1 << Hitbox.LAYER | 1 << Hitbox.RAGDOLL_LAYER | 1 << Hitbox.THROWN_LAYER;

    public const int Shots = ~(1 << Projectile.IGNORE_RAYCAST_LAYER | 1 << FpsActorController.PLAYER_LAYER | 1 << Seat.LAYER
        | 1 << Projectile.NO_ACTOR_COLLISION_LAYER | 1 << UNTOUCHABLE_LAYER | 1 << SIGHT_BLOCKER_LAYER);
    /// <summary>What shots meet, but without soldiers and the player's own hands.</summary>
    public const int Solid = Shots & ~(Bodies | 1 << Hitbox.SEATED_LAYER | 1 << FpsActorController.FIRST_PERSON_LAYER);
}
