namespace Game;

public sealed partial class ActorManager
{
    public SceneObject? actorPrefabBlue, actorPrefabRed;
    public ActorNameSet actorNameSet = new();
    /// <summary>By the number of the kind.</summary>
    public SceneObject?[] defaultVehiclePrefabs = [], defaultTurretPrefabs = [];

    public static SceneObject? DefaultVehicle(VehicleSpawner.VehicleSpawnType type) => instance.defaultVehiclePrefabs.ElementAtOrDefault((int)type);
    public static SceneObject? DefaultTurret(TurretSpawner.TurretSpawnType type) => instance.defaultTurretPrefabs.ElementAtOrDefault((int)type);

    /// <summary>Makes the bots of both teams; the player takes one place of his.</summary>
    /// <param name="ignoreBalance">Half to each side, whatever the match says.</param>
    public static void CreateDefaultAiActors(bool ignoreBalance)
    {
        var parameters = GameManager.GameParameters();
        if (!parameters.hasExplicitActorCount)
            parameters.actorCount = Preferences.Get("QualityLv", 0) switch { 0 => 20, 1 => 30, _ => 40 };
        var team1 = ignoreBalance ? parameters.actorCount / 2 : (int)MathF.Round(parameters.balance * parameters.actorCount);
        var team0 = parameters.actorCount - team1;
        InitializeAiActors(
            Math.Max(team0 - (parameters.playerTeam == 0 ? 1 : 0), 0),
            Math.Max(team1 - (parameters.playerTeam == 1 ? 1 : 0), 0));
    }

    public static Dictionary<int, List<Actor>> InitializeAiActors(int team0Count, int team1Count)
    {
        (instance.team0Bots, instance.team1Bots) = (team0Count, team1Count);
        return new() { [0] = Create(0, team0Count), [1] = Create(1, team1Count) };

        static List<Actor> Create(int team, int count) => [.. Enumerable.Range(0, count).Select(_ => CreateAIActor(team))];
    }

    public static Actor CreateAIActor(int team)
    {
        // The dead wait far above the level, where nobody meets them.
        var template = team == 0 ? instance.actorPrefabBlue : instance.actorPrefabRed;
        var actor = template!.Copy(null, new Vector3(0, 10000, 0), Quaternion.Identity).GetInChildren<Actor>()!;
        actor.SetTeam(team);
        actor.name = $"Bot {instance.actors.Count}";
        Register(actor);
        return actor;
    }

    public static void LoadActorNameSet() { }
}
