namespace Game;

/// <summary>
/// Defines which layers collide with each other. Ray casts for bullets, sight and feet use the layers in <see cref="Masks"/> instead.
/// </summary>
public static class CollisionLayers
{
    internal static void Set()
    {
        for (var other = 0; other < 32; other++)
            foreach (var ghost in (ReadOnlySpan<int>)[Hitbox.LAYER, Hitbox.SEATED_LAYER, Seat.LAYER, FpsActorController.FIRST_PERSON_LAYER, Masks.SIGHT_BLOCKER_LAYER])
                Physics.SetLayersMeet(ghost, other, false);
        // The fallen lie on the ground, not on each other, and stop nobody.
        foreach (var fallen in (ReadOnlySpan<int>)[Hitbox.RAGDOLL_LAYER, Hitbox.THROWN_LAYER])
            foreach (var other in (ReadOnlySpan<int>)[FpsActorController.PLAYER_LAYER, Hitbox.RAGDOLL_LAYER, Hitbox.THROWN_LAYER, Projectile.NO_ACTOR_COLLISION_LAYER])
                Physics.SetLayersMeet(fallen, other, false);
        Physics.SetLayersMeet(Hitbox.THROWN_LAYER, Vehicle.LAYER, false);
    }
}
