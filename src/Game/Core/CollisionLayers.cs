namespace Game;

/// <summary>Which kinds of things bump into each other. Bullets, sight and feet ask by masks of their own.</summary>
public static class CollisionLayers
{
    private const int player = 9, noActors = 15, firstPerson = 18;

    internal static void Set()
    {
        for (var other = 0; other < 32; other++)
            foreach (var ghost in (ReadOnlySpan<int>)[Hitbox.LAYER, Hitbox.SEATED_LAYER, Seat.LAYER, firstPerson, Masks.SIGHT_BLOCKER_LAYER])
                Physics.SetLayersMeet(ghost, other, false);
        // The fallen lie on the ground, not on each other, and stop nobody.
        foreach (var fallen in (ReadOnlySpan<int>)[Hitbox.RAGDOLL_LAYER, Hitbox.THROWN_LAYER])
            foreach (var other in (ReadOnlySpan<int>)[player, Hitbox.RAGDOLL_LAYER, Hitbox.THROWN_LAYER, noActors])
                Physics.SetLayersMeet(fallen, other, false);
        Physics.SetLayersMeet(Hitbox.THROWN_LAYER, Vehicle.LAYER, false);
    }
}
