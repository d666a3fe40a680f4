/*
 * Runs a battle at 30 frames a second and samples the soldiers on foot every sixth frame. Look
 * compares each of them with what its Man remembers from the sample before and adds to the sums
 * for nearness, pacing, idling and common changes of stance. Run divides most sums by the time
 * lived, so that battles with different losses can be compared.
 */
using Game;

namespace Bench;

/// <summary>
/// How soldiers look from near, over ten minutes of thirty against thirty: whether they stand in each other, pace to and fro, forget a
/// comrade or move as one, and how soon the battle begins. Look at the picture when there are more than 15 s near, 60 s idle, 40 s of
/// pacing or 30 changes together, or fewer than 5 fallen in the first minute.
/// </summary>
public sealed class Manners : Benchmark
{
    private const int minutes = 10, fps = 30, every = 6;

    /// <summary>
    /// What is remembered of one soldier between two samples; it is dropped when he dies or takes a
    /// seat.
    /// </summary>
    private sealed class Man
    {
        public readonly List<(float Time, Vector3 Place)> Turns = [];
        /// <summary>
        /// Way is the unit direction of his last clear step, and zero until he has made one.
        /// </summary>
        public Vector3 Place, Way;
        /// <summary>
        /// Negative while he is not idle.
        /// </summary>
        public float IdleSince = -1;
        public Actor.Stance Stance;
    }

    private readonly Dictionary<AiActorController, Man> men = [];
    private readonly Dictionary<(Squad, Actor.Stance), List<float>> changes = [];
    /// <summary>
    /// Except for the clock and longestIdle, these are sums over all soldiers: ten men sampled once
    /// add 2 s to lived.
    /// </summary>
    private float time, lived, near, pacing, longestIdle;
    private int together;

    public override void Run()
    {
        Content.AddGameFolders();
        Startup.MakeServices();
        Loop.Frame(1 / 60.0);
        GameManager.StartLevel(new() { name = "Sence_00", sceneName = "Sence_00" }, new()
        {
            playerTeam = -1, balance = 0.5f, gameLength = 4, actorCount = 60, hasExplicitActorCount = true, gameModePrefab = GameManager.GetGameModePrefab(GameModeType.Battalion),
        });
        AwaitMatch();
        var (fallen, firstMinute) = (0, 0);
        MatchEvents.Listen<ActorDied>(Audience.Screens, _ => fallen++);
        // The clock starts only when somebody is alive, so the wait for the first wave does not
        // count.
        while (ActorManager.AliveActorsOnTeam(0).Count + ActorManager.AliveActorsOnTeam(1).Count == 0)
            Loop.Frame(1.0 / fps);
        for (var frame = 0; frame < minutes * 60 * fps && !GameManager.gameOver; frame++)
        {
            Loop.Frame(1.0 / fps);
            time += 1f / fps;
            if (frame % every == 0)
                Look((float)every / fps);
            // Stays 0 when the game is over before the first minute ends.
            if (frame == 60 * fps)
                firstMinute = fallen;
        }
        // Hundreds of soldier minutes: 60 men alive for 10 minutes give 36000 s, hence 6, and 30 s
        // near would be reported as 5.
        var hundred = lived / 60 / 100;
        Report("mannersNear", near / hundred, "s");
        Report("mannersPacing", pacing / hundred, "s");
        Report("mannersTogether", together / hundred, "changes");
        Report("mannersLongestIdle", longestIdle, "s");
        Report("mannersFirstMinute", firstMinute, "fallen");
        Report("mannersFallen", fallen, "fallen");
    }

    private void Look(float step)
    {
        foreach (var mind in ActorManager.instance.aiActorControllers)
        {
            if (!mind)
                continue;
            if (mind.actor.dead || mind.actor.seat)
            {
                // Forgotten, so that the way from the place of death to the next spawn is not
                // taken for a step.
                men.Remove(mind);
                continue;
            }
            if (!men.TryGetValue(mind, out var man))
                men[mind] = man = new Man { Place = mind.actor.Position(), Stance = mind.actor.stance };
            lived += step;
            LookForOthers(mind, step);
            LookForTurns(mind, man, step);
            if (mind.HasPath() || mind.calculatingPath || mind.HasTarget() || mind.HasCover())
                man.IdleSince = -1;
            else if (man.IdleSince < 0)
                man.IdleSince = time;
            else
                longestIdle = MathF.Max(longestIdle, time - man.IdleSince);
            // Compared before the new stance is stored below; a soldier without a squad is not
            // counted.
            if (mind.actor.stance != man.Stance && mind.squad is { } squad)
                CountChange(squad, mind.actor.stance);
            man.Stance = mind.actor.stance;
        }
    }

    private void LookForOthers(AiActorController mind, float step)
    {
        foreach (var comrade in ActorManager.AliveActorsOnTeam(mind.actor.team))
            if (comrade != mind.actor && !comrade.seat && Vector3.Distance(comrade.Position(), mind.actor.Position()) < 0.45f)
            {
                near += step;
                // One close comrade is enough: a soldier adds the step once per sample, however
                // many crowd him, but both men of a pair add it.
                return;
            }
    }

    private void LookForTurns(AiActorController mind, Man man, float step)
    {
        var way = (mind.actor.Position() - man.Place).ToGround();
        // Shorter steps leave Way as it was, so jitter on the spot does not count as a turn.
        if (way.Length() > 0.3f)
        {
            // Below -0.3 the new direction is more than about 107 degrees off the last one.
            if (man.Way != Vector3.Zero && Vector3.Dot(way.Normalized(), man.Way) < -0.3f)
                man.Turns.Add((time, man.Place));
            man.Way = way.Normalized();
        }
        man.Place = mind.actor.Position();
        // Only turns of the last 8 s within 6 m of him remain, so a winding run over a distance is
        // not pacing.
        man.Turns.RemoveAll(turn => turn.Time < time - 8 || Vector3.Distance(turn.Place, man.Place) > 6);
        if (man.Turns.Count >= 3)
            pacing += step;
    }

    private void CountChange(Squad squad, Actor.Stance stance)
    {
        if (!changes.TryGetValue((squad, stance), out var times))
            changes[(squad, stance)] = times = [];
        times.RemoveAll(other => other < time - 0.5f);
        times.Add(time);
        // Exactly 3, so that a fourth change at the same moment does not count the group again.
        if (times.Count == 3)
            together++;
    }
}
