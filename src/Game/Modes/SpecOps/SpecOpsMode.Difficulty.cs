namespace Game;

/// <summary>Determines how hard a mission is, from the length of the match, the difficulty setting and the level.</summary>
public sealed partial class SpecOpsMode
{
    private const float USE_FLAG_SPAWN_MEDIAN_DISTANCE = 100, APC_CHANCE = 0.5f, APC_CHANCE_TINY_MAP = 0.7f;

    /// <summary>Whether the level's spawn points lie close together.</summary>
    [State] public bool tinyMap;
    [State] public int nInfantryPatrols;
    [State] public bool allowCarPatrol, allowHelicopterExfil, patrolUseApc;
    /// <summary>The kinds of patrols that the squad has to fight, one patrol for each entry.</summary>
    public readonly List<PathfindingBox.Type> allowedPatrolObjectives = [];

    private static int Difficulty => Options.GetDropdown(OptionDropdown.Id.Difficulty);

    private void FindMapType()
    {
        var ways = new List<float>();
        foreach (var point in ActorManager.instance.spawnPoints)
            ways.AddRange(point.outgoingNeighbors.Select(neighbour => (neighbour.Transform.Position - point.Transform.Position).ToGround().Length()));
        ways.Sort();
        if (ways.Count == 0)
            Log.Warning("The level has no ways between its points");
        tinyMap = ways.Count > 0 && ways[ways.Count / 2] < USE_FLAG_SPAWN_MEDIAN_DISTANCE;
    }

    private void SetDifficultyFlags()
    {
        var (difficulty, length) = (Difficulty, GameManager.GameParameters().gameLength);
        allowCarPatrol = length > 0;
        nInfantryPatrols = Math.Max(length, 1);
        var luck = Dice.Game.Value;
        patrolUseApc = difficulty > 1 || (tinyMap ? difficulty >= 2 && luck < APC_CHANCE_TINY_MAP : difficulty >= 1 && luck < APC_CHANCE);
        // Boat patrols are never asked for, because there are none.
        for (var i = 1; i < length; i++)
            allowedPatrolObjectives.Add(Dice.Game.Range(0, 2) == 0 ? PathfindingBox.Type.Infantry : PathfindingBox.Type.Car);
        allowHelicopterExfil = length >= 1 && GetHelicopterLandingZones().Count > 0;
        nAttackers = SquadSize(GameManager.GameParameters().conquestBattalions[attackingTeam]);
    }

    /// <summary>The size of the squad: the player, and a man for each battalion that his side would have.</summary>
    public static int SquadSize(int battalions) => battalions + 1;

    /// <summary>The helicopter landing zones of the level, without duplicates, each with its spawn point.</summary>
    public static List<(Vector3 Place, SpawnPoint Point)> GetHelicopterLandingZones()
    {
        var zones = new List<(Vector3 Place, SpawnPoint Point)>();
        foreach (var point in ActorManager.instance.spawnPoints)
            if (point.HasAnyLandingZone() && point.GetLandingZone() is var place && !zones.Exists(zone => zone.Place == place))
                zones.Add((place, point));
        return zones;
    }

    /// <summary>How suitable a distance is: 1 between the two given distances, falling off quickly below them and slowly above.</summary>
    public static float GetOptimizedDistanceScore(float distance, float minDistance, float maxDistance)
    {
        var nearest = minDistance / 2;
        var rise = minDistance == nearest ? 0 : Math.Clamp((distance - nearest) / (minDistance - nearest), 0, 1);
        var fall = maxDistance == 0 ? 0 : Math.Clamp((distance - maxDistance) / (9 * maxDistance), 0, 1);
        return rise - fall;
    }
}
