using System.Globalization;

namespace Game;

/// <summary>Lets a Director script set up a match as the menu does, and reports how the match stands.</summary>
internal static class DirectedMatch
{
    private static bool deploys, mayStart;

    [ResetsStatics]
    private static void Reset() => deploys = mayStart = false;

    /// <summary>
    /// Starts a match in a scene or on a map file. Settings are written as "bots=40". The player goes into battle with his default weapons as
    /// soon as the level is ready, unless "deploy=0" is given. With "starts=0" the line fails unless the game refuses the map and returns to
    /// the menu.
    /// </summary>
    [Directed("match")]
    private static IEnumerator<float> Start(string map, params string[] settings)
    {
        if (!GameManager.instance)
            Startup.MakeServices();
        yield return 0;     // in this frame the services start, and load the game's content
        var parameters = new GameModeParameters { balance = 0.5f, gameLength = 2, gameModePrefab = GameManager.instance.defaultGameModePrefab };
        deploys = mayStart = true;
        foreach (var setting in settings)
            Set(parameters, setting);
        InstantActionMaps.BalanceToBattalionCount(parameters.balance, out parameters.conquestBattalions[0], out parameters.conquestBattalions[1]);
        var stands = false;
        MatchEvents.Listen<MatchStarted>(Audience.Watchers, Hear);
        GameManager.StartLevel(new() { name = map, sceneName = map, isCustomMap = map.EndsWith(".tvmp", StringComparison.Ordinal) }, parameters);
        for (var waited = 0; !stands && waited < 36000 && (waited < 3 || !GameManager.IsInMainMenu()); waited++)
            yield return 0;
        MatchEvents.Ignore<MatchStarted>(Hear);
        if (stands != mayStart)
            throw new TimeoutException($"{(stands ? "a" : "no")} match has started in {map}");
        if (!stands)
            yield break;
        yield return 0;     // in this frame the deploy screen opens
        if (deploys && FpsActorController.instance)
            FpsActorController.instance.CloseLoadout();
        else if (LoadoutUi.instance)
            LoadoutUi.instance.WaitForPlayer();

        void Hear(MatchStarted start) => stands = true;
    }

    /// <summary>Sets the seed of the game's random numbers, to find a battle that is worth showing.</summary>
    [Directed("seed")]
    private static void Draw(int number) => Dice.Seed(number);

    private static void Set(GameModeParameters match, string setting)
    {
        var (name, value) = setting.Split('=') is [var left, var right] ? (left, right) : throw new FormatException($"{setting}: a setting is written as bots=40");
        switch (name)
        {
            case "mode":
                match.gameModePrefab = value.Contains('/') ? Content.Load<Template>(value)?.Root : GameManager.GetGameModePrefab(Mode(value));
                if (!match.gameModePrefab)
                    throw new ArgumentException($"the game has no mode {value} yet");
                break;
            case "bots": (match.actorCount, match.hasExplicitActorCount) = (Whole(value), true); break;
            case "team": match.playerTeam = Whole(value); break;
            case "night": match.nightMode = value == "1"; break;
            case "length": match.gameLength = Whole(value); break;
            case "respawn": match.respawnTime = Whole(value); break;
            case "vehicles": match.noVehicles = value == "0"; break;
            case "turrets": match.noTurrets = value == "0"; break;
            case "blood": match.bloodExplosions = value == "1"; break;
            case "flags": match.configFlags = value == "1"; break;
            case "reverse": match.reverseMode = value == "1"; break;
            case "balance": match.balance = float.Parse(value, CultureInfo.InvariantCulture); break;
            case "deploy": deploys = value != "0"; break;
            case "starts": mayStart = value != "0"; break;
            default: throw new ArgumentException($"a match has no setting {name}");
        }
    }

    private static GameModeType Mode(string name) => name switch
    {
        "battle" => GameModeType.Battalion,
        "point" => GameModeType.PointMatch,
        _ => Enum.TryParse<GameModeType>(name, ignoreCase: true, out var mode) ? mode : throw new ArgumentException($"there is no mode {name}"),
    };

    private static int Whole(string value) => int.Parse(value, CultureInfo.InvariantCulture);

    private static bool Runs => GameManager.instance && GameManager.instance.ingame;

    [Reported("mode")]
    private static string ModeNow => Runs && GameModeBase.instance ? GameModeBase.instance.gameModeType.ToString() : "";
    [Reported("over")]
    private static bool IsOver => GameManager.gameOver;
    [Reported("winner")]
    private static int Winner => BattleResult.latest?.winningTeam ?? -1;
    [Reported("bots")]
    private static int[] Bots => Runs ? [ActorManager.GetNumberOfBotsInTeam(0), ActorManager.GetNumberOfBotsInTeam(1)] : [0, 0];
    [Reported("alive")]
    private static int[] Alive => Runs ? [ActorManager.AliveActorsOnTeam(0).Count, ActorManager.AliveActorsOnTeam(1).Count] : [0, 0];
    /// <summary>How many spawn points belong to nobody, to blue and to red.</summary>
    [Reported("points")]
    private static int[] Points => Runs ? [Owned(-1), Owned(0), Owned(1)] : [0, 0, 0];
    [Reported("kills")]
    private static int Kills => DirectedEvents.Count("kill");

    private static int Owned(int team) => ActorManager.instance.spawnPoints.Count(point => point.owner == team);
}
