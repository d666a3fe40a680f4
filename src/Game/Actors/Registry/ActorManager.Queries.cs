namespace Game;

public sealed partial class ActorManager
{
    public static List<Actor> ActorsOnTeam(int team) => instance.actorsOnTeam[team];
    public static List<Actor> AliveActorsOnTeam(int team) => instance.aliveActors[team];
    public static List<Squad> GetSquadsOnTeam(int team) => instance.squadsOnTeam[team];
    public static bool AllActorsOnTeamAreDead(int team) => instance.aliveActors[team].Count == 0;
    public static List<Actor> AliveActors() => instance.actors.FindAll(actor => !actor.dead);

    public static List<Actor> AliveActorsInRange(Vector3 point, float range) =>
        instance.actors.FindAll(actor => !actor.dead && Vector3.Distance(actor.Position(), point) < range);

    public static List<Actor> ActorsInRange(Vector3 point, float range) =>
        instance.actors.FindAll(actor => Vector3.Distance(actor.Position(), point) < range);

    public static int GetNumberOfBotsInTeam(int team) => team == 0 ? instance.team0Bots : instance.team1Bots;

    public static bool ActorsCanSeeEachOther(Actor a, Actor b) => false;
    public static bool ActorCanSeePlayer(Actor a) => GameManager.IsSpectating();
    public static float ActorsDistance(Actor a, Actor b) => Vector3.Distance(a.Position(), b.Position());
    public static float ActorDistanceToPlayer(Actor a) => instance.player ? ActorsDistance(a, instance.player) : 0;

    public static bool TeamHasAnySpawnPoint(int team)
    {
        foreach (var point in instance.spawnPoints)
            if (point.owner == team)
                return true;
        return false;
    }

    public static SpawnPoint? RandomSpawnPointForTeam(int team)
    {
        var owned = Array.FindAll(instance.spawnPoints, point => point.owner == team);
        return owned.Length == 0 ? null : Dice.Game.Pick(owned);
    }

    public static SpawnPoint? ClosestSpawnPoint(Vector3 position) =>
        instance.spawnPoints.MinBy(point => Vector3.DistanceSquared(point.Transform.Position, position));
}
