namespace Game;

/// <summary>Finds the soldiers, squads, vehicles and points of the battle.</summary>
[Proxy("ActorManager")]
public static class WActorManagerProxy
{
    private const int SIGHT = Masks.Sight;
    private static ActorManager All => ActorManager.instance;

    public static List<Actor> actors => All.actors;
    public static List<Vehicle> vehicles => All.vehicles;
    public static List<Ladder> ladders => All.ladders;
    public static SpawnPoint[] spawnPoints => All.spawnPoints;
    public static CapturePoint[] capturePoints => [.. All.spawnPoints.OfType<CapturePoint>()];
    public static Actor? player => All.player;

    public static SpawnPoint[] GetSpawnPointsOwnedByTeam(WTeam team) => Array.FindAll(All.spawnPoints, point => point.owner == (int)team);
    public static CapturePoint[] GetCapturePointsOwnedByTeam(WTeam team) => Array.FindAll(capturePoints, point => point.owner == (int)team);

    /// <summary>
    /// Whether two soldiers have a free line of sight. For two of one side this is tested at once; for enemies the bots' latest test counts.
    /// In battles of about two hundred soldiers or more, it is also false for enemies if neither could notice the other, for instance because
    /// both look away.
    /// </summary>
    public static bool ActorsCanSeeEachOther(Actor? a, Actor? b)
    {
        if (!a!.aiControlled)
            return ActorCanSeePlayer(b);
        if (!b!.aiControlled)
            return ActorCanSeePlayer(a);
        if (a.team != b.team)
            return ActorManager.ActorsCanSeeEachOther(a, b);
        return !a.dead && !b.dead && !Physics.Linecast(a.CenterPosition(), b.CenterPosition(), SIGHT);
    }

    public static bool ActorCanSeePlayer(Actor? a) => a is { IsAlive: true } ? ActorManager.ActorCanSeePlayer(a) : GameManager.IsSpectating();
    public static float ActorsDistance(Actor? a, Actor? b) => a!.team == b!.team ? Vector3.Distance(a.Position(), b.Position()) : ActorManager.ActorsDistance(a, b);
    public static float ActorDistanceToPlayer(Actor? a) => ActorManager.ActorDistanceToPlayer(a!);
    public static List<Actor> ActorsInRange(Vector3 point, float range) => ActorManager.ActorsInRange(point, range);
    public static List<Actor> AliveActorsInRange(Vector3 point, float range) => ActorManager.AliveActorsInRange(point, range);
    public static List<Actor> GetActorsOnTeam(WTeam team) => ActorManager.ActorsOnTeam((int)team);
    public static List<Actor> GetAliveActorsOnTeam(WTeam team) => ActorManager.AliveActorsOnTeam((int)team);
    public static List<Squad> GetSquadsOnTeam(WTeam team) => ActorManager.GetSquadsOnTeam((int)team);
    public static int GetNumberOfBotsInTeam(WTeam team) => ActorManager.GetNumberOfBotsInTeam((int)team);
    public static bool IsTeamDead(WTeam team) => ActorManager.AllActorsOnTeamAreDead((int)team);

    public static SpawnPoint? RandomSpawnPoint() => ActorManager.RandomSpawnPoint();
    public static SpawnPoint? RandomSpawnPointForTeam(WTeam team) => ActorManager.RandomSpawnPointForTeam((int)team);
    public static SpawnPoint? RandomFrontlineSpawnPointForTeam(WTeam team) => ActorManager.RandomFrontlineSpawnPointForTeam((int)team);
    public static SpawnPoint? RandomEnemySpawnPoint(WTeam team) => ActorManager.RandomEnemySpawnPoint((int)team);
    public static bool TeamHasAnySpawnPoint(WTeam team) => ActorManager.TeamHasAnySpawnPoint((int)team);

    /// <summary>Makes a new bot, who waits until SpawnAt brings him to life.</summary>
    public static Actor CreateAIActor(WTeam team) => ActorManager.CreateAIActor((int)team);
    public static void PlayerTakeOverBot(Actor? actor) => ActorManager.PlayerTakeOverBot(actor!);
    /// <summary>Dresses all soldiers of a side, including those who join later; nil gives them their usual clothes.</summary>
    public static void SetTeamSkin(WTeam team, ActorSkin? skin) => ActorManager.SetGlobalTeamSkin((int)team, skin ?? All.defaultActorSkin);
}
