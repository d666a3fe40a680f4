/*
 * Picks spawn points and landing zones out of the shared list instance.spawnPoints, by owner,
 * state or distance. Random choices with a condition go through FromRandomStart and the nearest
 * points through Closest, both of which take a test that a point must pass. Methods that return a
 * point give null when none fits, so callers must check.
 */
namespace Game;

/// <summary>Methods that choose a spawn point.</summary>
public sealed partial class ActorManager
{
    public static SpawnPoint? RandomSpawnPoint() => instance.spawnPoints.Length == 0 ? null : Dice.Game.Pick(instance.spawnPoints);
    public static SpawnPoint? RandomSpawnPointForTeam(int team) => FromRandomStart(point => point.owner == team);
    public static SpawnPoint? RandomEnemySpawnPoint(int team) => FromRandomStart(point => point.owner != team);

    public static SpawnPoint? RandomFrontlineSpawnPointForTeam(int team)
    {
        // A point counts as front line if it is unsafe or marked as such. If the team has none,
        // any of its points will do.
        var front = FromRandomStart(point => point.owner == team && (!point.IsSafe() || point.IsFrontLine()));
        return front ? front : RandomSpawnPointForTeam(team);
    }

    /// <summary>The first spawn point in the list that belongs to a team. It stays the same as long as no owner changes.</summary>
    public static SpawnPoint? GetSpawnPointForTeam(int team) => Array.Find(instance.spawnPoints, point => point.owner == team);

    /// <summary>
    /// Asks about owned points, unlike the plural TeamHasAnySpawnPoints: for a team that owns all
    /// of 3 points this is true and the plural one false.
    /// </summary>
    public static bool TeamHasAnySpawnPoint(int team)
    {
        foreach (var point in instance.spawnPoints)
            if (point.owner == team)
                return true;
        return false;
    }

    /// <summary>Whether a team still has a point to capture; false if it owns all of them.</summary>
    public static bool TeamHasAnySpawnPoints(int team) => !Array.TrueForAll(instance.spawnPoints, point => point.owner == team);

    public static SpawnPoint? ClosestSpawnPoint(Vector3 position) => Closest(position, static _ => true);
    public static SpawnPoint? ClosestSpawnPointOwnedBy(Vector3 position, int team) => Closest(position, point => point.owner == team);

    public static LandingZone? ClosestLandingZone(Vector3 position) =>
        instance.spawnPoints.SelectMany(point => point.landingZones).MinBy(zone => Vector3.DistanceSquared(zone.Transform.Position, position));

    private static SpawnPoint? Closest(Vector3 position, Predicate<SpawnPoint> fits) =>
        instance.spawnPoints.Where(point => fits(point)).MinBy(point => Vector3.DistanceSquared(point.Transform.Position, position));

    /// <summary>
    /// Starts at a random index and goes once round the list: with 5 points and a start of 3 the
    /// order is 3, 4, 0, 1, 2. The first that fits wins, so a point that follows several unfit ones
    /// is picked more often.
    /// </summary>
    private static SpawnPoint? FromRandomStart(Predicate<SpawnPoint> fits)
    {
        var points = instance.spawnPoints;
        var start = Dice.Game.Range(0, points.Length);
        for (var i = 0; i < points.Length; i++)
            if (fits(points[(start + i) % points.Length]))
                return points[(start + i) % points.Length];
        return null;
    }
}
