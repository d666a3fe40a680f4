namespace Game;

/// <summary>
/// Finds a place where somebody who leaves a seat can stand: the one that the seat names, or the nearest one that is free of walls and vehicles.
/// </summary>
internal static class ExitPlace
{
    private const int WALL_MASK = Masks.Level, SOLID_MASK = Masks.LevelAndVehicles;
    private const int DIRECTIONS = 12;
    private const float BODY_RADIUS = 0.38f, BODY_HEIGHT = 1.8f, STEP_HEIGHT = 0.4f, CHEST_HEIGHT = 1;
    private const float SEARCH_STEP = 0.75f, SEARCH_DISTANCE = 6, GROUND_DISTANCE = 1.5f;
    private const float HIGHEST_DECK = 2.5f, SWIMMING_DEPTH = 1;

    public static Vector3 Of(Seat seat)
    {
        var wanted = Afloat(seat.Transform.ToWorldPoint(seat.exitOffset));
        var heading = Maths.Look(seat.Transform.Forward.ToGround());
        var head = seat.Transform.Position + new Vector3(0, CHEST_HEIGHT, 0);
        if (IsFree(wanted, head))
            return wanted;
        for (var distance = 0f; distance <= SEARCH_DISTANCE; distance += SEARCH_STEP)
            for (var i = 0; i < (distance == 0 ? 1 : DIRECTIONS); i++)
            {
                var aside = Vector3.Transform(Vector3.UnitZ * distance, Maths.FromAngles(0, i * 360f / DIRECTIONS, 0));
                var place = Afloat(OnGround(wanted + Vector3.Transform(aside, heading)));
                if (IsFree(place, head))
                    return place;
            }
        return wanted;
    }

    private static bool IsFree(Vector3 place, Vector3 head) =>
        !Physics.CheckCapsule(place + new Vector3(0, STEP_HEIGHT + BODY_RADIUS, 0), place + new Vector3(0, BODY_HEIGHT - BODY_RADIUS, 0), BODY_RADIUS, SOLID_MASK)
        && !Physics.Linecast(head, place + new Vector3(0, CHEST_HEIGHT, 0), WALL_MASK);

    private static Vector3 OnGround(Vector3 place) =>
        Physics.Raycast(place + new Vector3(0, GROUND_DISTANCE, 0), -Vector3.UnitY, out var ground, 2 * GROUND_DISTANCE, WALL_MASK) ? ground.Point : place;

    /// <summary>
    /// Finds the place for somebody who leaves a boat in deep water: the surface, where he begins to swim. From the height of his seat he
    /// would fall and go under.
    /// </summary>
    private static Vector3 Afloat(Vector3 place)
    {
        if (!WaterLevel.IsInWater(place - new Vector3(0, HIGHEST_DECK, 0), out var depth))
            return place;
        var afloat = place with { Y = place.Y - HIGHEST_DECK + depth - SWIMMING_DEPTH };
        var above = place with { Y = MathF.Max(place.Y, afloat.Y) + GROUND_DISTANCE };
        return Physics.Linecast(above, afloat, WALL_MASK) ? place : afloat;
    }
}
