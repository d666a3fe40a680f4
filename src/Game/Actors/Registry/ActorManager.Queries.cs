namespace Game;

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
}
