namespace Game;

/// <summary>Answers questions about soldiers: who there is, how near they are, and who sees whom.</summary>
public sealed partial class ActorManager
{
    public static List<Actor> ActorsOnTeam(int team) => instance.actorsOnTeam[team];
    public static List<Actor> AliveActorsOnTeam(int team) => instance.aliveActors[team];
    public static List<Squad> GetSquadsOnTeam(int team) => instance.squadsOnTeam[team];
    public static bool AllActorsOnTeamAreDead(int team) => instance.aliveActors[team].Count == 0;
    public static int GetNumberOfBotsInTeam(int team) => team == 0 ? instance.team0Bots : instance.team1Bots;

    public static List<Actor> AliveActors() => instance.actors.FindAll(actor => !actor.dead);
    public static List<Actor> AliveActorsInRange(Vector3 point, float range) => ActorsInRange(point, range).FindAll(actor => !actor.dead);

    public static List<Actor> ActorsInRange(Vector3 point, float range) =>
        instance.actors.FindAll(actor => Vector3.DistanceSquared(actor.Position(), point) < range * range);

    /// <summary>How many times all pairs of enemies have been checked for who sees whom, since the match began.</summary>
    public int sweeps => sight.sweeps;

    public static float ActorsDistance(Actor a, Actor b) => Sight.ActorsDistance(a, b);
    /// <summary>The distance from a soldier to the player; infinite for those who belong to no side.</summary>
    public static float ActorDistanceToPlayer(Actor a) => a.team is not (0 or 1) ? float.MaxValue : instance.player ? ActorsDistance(a, instance.player) : 0;

    public static bool ActorsCanSeeEachOther(Actor a, Actor b) => instance.sight.ActorsCanSeeEachOther(a, b);
    public static bool ActorCanSeePlayer(Actor a) => instance.sight.ActorCanSeePlayer(a);
    public static bool ActorCanHearEnemy(Actor actor) => instance.sight.ActorCanHearEnemy(actor);
    /// <summary>The enemy whom a bot would fight next.</summary>
    public static Actor? GetNextTargetOfActor(Actor actor) => instance.sight.GetNextTargetOfActor(actor);
    public static bool CanSeeRayTest(Actor a, Actor b, Vector3 aOrigin, Vector3 bOrigin) => Sight.CanSeeRayTest(a, b, aOrigin, bOrigin);
    public static bool DoCanSeeCheck(Actor a, Actor b, out float distance) => Sight.DoCanSeeCheck(a, b, out distance);
}
