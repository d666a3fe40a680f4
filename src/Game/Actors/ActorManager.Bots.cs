namespace Game;

public sealed partial class ActorManager
{
    public SceneObject? actorPrefabBlue, actorPrefabRed;
    public ActorNameSet actorNameSet = new();
    /// <summary>By the number of the kind.</summary>
    public SceneObject?[] defaultVehiclePrefabs = [], defaultTurretPrefabs = [];

    public static SceneObject? DefaultVehicle(VehicleSpawner.VehicleSpawnType type) => instance.defaultVehiclePrefabs.ElementAtOrDefault((int)type);
    public static SceneObject? DefaultTurret(TurretSpawner.TurretSpawnType type) => instance.defaultTurretPrefabs.ElementAtOrDefault((int)type);

    /// <summary>Makes the bots of both teams, as many as the match asks for.</summary>
    /// <param name="ignoreBalance">Half to each side, whatever the match says.</param>
    public static void CreateDefaultAiActors(bool ignoreBalance)
    {
        var parameters = GameManager.GameParameters();
        var share = ignoreBalance ? 0.5f : parameters.balance;
        var team0 = (int)MathF.Round(parameters.actorCount * share);
        InitializeAiActors(team0, parameters.actorCount - team0);
    }

    public static Dictionary<int, List<Actor>> InitializeAiActors(int team0Count, int team1Count)
    {
        (instance.team0Bots, instance.team1Bots) = (team0Count, team1Count);
        return new() { [0] = Create(0, team0Count), [1] = Create(1, team1Count) };

        static List<Actor> Create(int team, int count) => [.. Enumerable.Range(0, count).Select(_ => CreateAIActor(team))];
    }

    public static Actor CreateAIActor(int team)
    {
        // Far above the level: nobody meets the dead.
        var bot = new SceneObject("Bot");
        bot.Transform.Position = new Vector3(0, 10000, 0);
        bot.Add<AiActorController>();
        var actor = bot.Add(new Actor { team = team, autoMoveActor = true });
        actor.name = $"Bot {instance.actors.Count}";
        Register(actor);
        return actor;
    }

    public static void LoadActorNameSet() { }
}
