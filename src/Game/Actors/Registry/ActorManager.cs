using System.Runtime.InteropServices;

namespace Game;

/// <summary>
/// The registry of a match: all soldiers, squads, vehicles and spawn points, and who is alive. It also decides which bots think in each frame.
/// </summary>
[Order(FrameOrder.Registry)]
public sealed partial class ActorManager : Component
{
    public static ActorManager instance = null!;

    [State] public SpawnPoint[] spawnPoints = [];
    /// <summary>All soldiers, in the order in which they were registered: entry i has the actor index i.</summary>
    public readonly List<Actor> actors = [];
    /// <summary>The minds of the bots, in the same order as <see cref="actors"/>; null for the player.</summary>
    public readonly List<AiActorController?> aiActorControllers = [];
    public readonly List<ActorData> actorData = new(64);
    [State] public Actor? player;
    [State] public int playerActorIndex;
    public readonly List<Actor>[] actorsOnTeam = [[], []];
    public readonly List<Actor>[] aliveActors = [[], []];
    public readonly List<Squad>[] squadsOnTeam = [[], []];
    [State] public int team0Bots, team1Bots;
    private Sight sight;
    /// <summary>Cries of the dying, of which only the first three are used, and groans.</summary>
    public AudioClip[] deadAudioClips = [], painAudioClips = [];
    /// <summary>The template of the ammunition that about one in ten fallen soldiers of the player's side leaves behind.</summary>
    public LateTemplate? createAfterDeathPrefab;

    public ActorManager() => sight = new Sight(this);

    protected override void OnCreated()
    {
        instance = this;
        Scenes.SceneLoaded += OnLevelLoaded;
    }

    protected override void OnDestroyed() => Scenes.SceneLoaded -= OnLevelLoaded;

    /// <summary>Forgets the last level and all that was in it.</summary>
    private void OnLevelLoaded(Scene scene, LoadMode mode)
    {
        Forget();
        OnExplosion = null;
        lastExplosion = null;
        CancelAll();
        StopRoutines();
    }

    private void Forget()
    {
        actors.Clear();
        aiActorControllers.Clear();
        actorData.Clear();
        ForgetThings();
        sight = new Sight(this);
        player = null;
        spawnPoints = [];
        lastAiUpdateEnd = currentCapturePointUpdateIndex = 0;
        foreach (var lists in new[] { actorsOnTeam, aliveActors })
            Array.ForEach(lists, list => list.Clear());
        Array.ForEach(squadsOnTeam, list => list.Clear());
    }

    /// <summary>
    /// Begins a match, once paths can be found in the level: forgets the last match's soldiers and registers what is in the level.
    /// </summary>
    public void StartGame()
    {
        Forget();
        Squad.CountAnew();
        (team0Bots, team1Bots) = (0, 0);
        FindSpawnPoints();
        FindThings();
        FindSkins();
    }

    /// <summary>Finds the spawn points that are in play.</summary>
    public void FindSpawnPoints()
    {
        spawnPoints = [.. Scenes.FindAll<SpawnPoint>()];
        foreach (var point in spawnPoints)
            availableVehiclesBySpawnPoint.TryAdd(point, []);
    }

    public static void Register(Actor actor)
    {
        var registry = instance;
        actor.actorIndex = registry.actors.Count;
        registry.actors.Add(actor);
        actor.Dress(actor.actorIndex);
        ApplyGlobalTeamSkin(actor);
        registry.LetShine(actor);
        registry.aiActorControllers.Add(actor.aiControlled ? (AiActorController)actor.controller : null);
        registry.actorData.Add(default);
        if (!actor.aiControlled)
        {
            registry.player = actor;
            registry.playerActorIndex = actor.actorIndex;
        }
        if (actor.team is 0 or 1)
        {
            actor.teamActorIndex = registry.actorsOnTeam[actor.team].Count;
            registry.actorsOnTeam[actor.team].Add(actor);
        }
        MatchEvents.Raise(new ActorCreated(actor));
    }

    public static void Drop(Actor actor) => instance.actors.Remove(actor);

    public static void SetAlive(Actor actor)
    {
        if (actor.team is 0 or 1 && !instance.aliveActors[actor.team].Contains(actor))
            instance.aliveActors[actor.team].Add(actor);
    }

    public static void SetDead(Actor actor)
    {
        if (actor.team is 0 or 1)
            instance.aliveActors[actor.team].Remove(actor);
        WriteActorData(actor);      // a soldier who is frozen does not do it himself, and would go on holding a flag
    }

    public static void OnSetTeam(Actor actor) { }

    public static ActorData GetActorData(Actor actor) =>
        instance && actor.actorIndex < instance.actorData.Count ? instance.actorData[actor.actorIndex] : default;

    internal static void WriteActorData(Actor actor)
    {
        if (!instance || actor.actorIndex >= instance.actors.Count || !ReferenceEquals(instance.actors[actor.actorIndex], actor))
            return;
        ref var data = ref CollectionsMarshal.AsSpan(instance.actorData)[actor.actorIndex];
        data.canCaptureFlag = !actor.dead && actor.CanCapturePoint();
        data.dead = actor.dead;
        data.position = actor.Position();
        data.team = actor.team;
    }

    public static void RegisterSquad(Squad squad) => instance.squadsOnTeam[squad.team].Add(squad);
    public static void RemoveSquad(Squad squad) => instance.squadsOnTeam[squad.team].Remove(squad);

    [ResetsStatics]
    private static void Reset() => instance = null!;
}
