namespace Game;

/// <summary>
/// A game mode at night, in which seven waves of skeletons rise around an anomaly. The player and three comrades hold out inside its force
/// field, which bursts when enough have fallen.
/// </summary>
public sealed partial class SpookOpsMode : GameModeBase
{
    public const int PLAYER_TEAM = 0, SPOOKY_TEAM = 1, SKELETON_MAX_ACTOR_COUNT = 50, TEAMMATES = 3;
    /// <summary>Metres from the anomaly to the wall of the force field. A wave begins when the player comes nearer than that.</summary>
    public const float TRIGGER_PHASE_START_DISTANCE = 35;
    private const float JEEP_DISTANCE = 400, SURFACE_SEARCH = 4;
    private const float VIEW_HEIGHT = 10, VIEW_DISTANCE = 80, SPAWN_TIME = 10, MESSAGE_TIME = 3.5f, LONG_MESSAGE_TIME = 5;

    public WeaponManager.LoadoutSet? skeletonLoadout, skeletonSpecialLoadout, allyLoadout, playerLoadout;
    /// <summary>How well all skeletons see, aim and move.</summary>
    public AiActorController.Modifier skeletonModifier = new();
    public ActorAccessory? specialSkeletonAccessory;
    public LateTemplate? spawnCoffinPrefab, altarPrefab, transportPrefab, weaponPickupPrefab;

    /// <summary>Skeletons that can rise, those that have rested longest first.</summary>
    [State] public readonly Queue<Actor> spawnableSkeletonActors = new(SKELETON_MAX_ACTOR_COUNT);
    public readonly HashSet<Actor> specialSkeletons = [];
    /// <summary>The points where the anomaly may appear.</summary>
    [State] public SpawnPoint[] availableSpawnPoints = [];
    /// <summary>The point where the anomaly is now.</summary>
    [State] public SpawnPoint? currentSpawnPoint;
    [State] public SpawnPoint? playerSpawn;
    [State] public int difficulty;
    [State] public float skeletonCountModifier = 1;
    [State] public bool shouldSpawnJeep;
    /// <summary>How many altars the player can still use without any risk of waking skeletons. Each fallen comrade adds one.</summary>
    [State] public int favors;
    /// <summary>Things that are removed when the next wave begins.</summary>
    private readonly List<SceneObject> objectsToCleanupOnStart = [];
    private PathRequester seeker = null!;

    protected override void OnCreated()
    {
        base.OnCreated();
        Widgets.Fill(this);
        SkeletonAltar.used = 0;
        foreach (var crate in Scenes.FindAll<ResupplyCrate>())
            crate.Object.Destroy();
        seeker = Get<PathRequester>()!;
        PrepareSigns();
        var match = GameManager.GameParameters();
        match.playerTeam = PLAYER_TEAM;
        match.noVehicles = match.noTurrets = match.nightMode = true;
        var bones = Get<CustomActorModel>()!;
        foreach (var other in Scenes.FindAll<CustomActorModel>())
            if (other != bones && other.team == bones.team)
                other.Destroy();
    }

    public override void StartGame()
    {
        difficulty = Options.GetDropdown(OptionDropdown.Id.Difficulty);
        (skeletonCountModifier, var specialInterval, favors) = difficulty switch { 0 => (SKELETON_COUNT_MODIFIER_EASY, 10, 1), 1 => (SKELETON_COUNT_MODIFIER_MEDIUM, 8, 0), _ => (1, 7, 0) };
        GameManager.SetTeamColors(ColorScheme.TeamColor(PLAYER_TEAM), new Color(0.5f, 0.5f, 0.5f));
        foreach (var point in ActorManager.instance.spawnPoints)
            point.Object.SetActive(false);
        MinimapUi.UpdateSpawnPointButtons();
        CreateBots(specialInterval);
        ChooseCandidates();
        PrepareNextPhase();
        var nextDoor = LandNeighbor(currentSpawnPoint!.allNeighbors);
        playerSpawn = nextDoor ? nextDoor : currentSpawnPoint;
        if (shouldSpawnJeep && transportPrefab is not null)
            transportPrefab.Copy(null, playerSpawn.GetSpawnPosition(), Quaternion.Identity).Get<Vehicle>()!.applyAutoDamage = false;
        PlaceSceneryCamera();
        BeginIntro();
        Schedule(nameof(SpawnPlayer), SpawnPlayer, SPAWN_TIME);
        Schedule(nameof(AutoDamage), AutoDamage, SPAWN_TIME, AUTO_DAMAGE_PERIOD);
    }

    public override bool OffersLoadout => false;

    public override MatchOptions IgnoredOptions => MatchOptions.All & ~(MatchOptions.Mode | MatchOptions.Blood);

    public override void PlayerAcceptedLoadoutFirstTime() { }

    public override WeaponManager.LoadoutSet? GetLoadout(Actor actor) => !actor.aiControlled ? playerLoadout
        : actor.team == PLAYER_TEAM ? allyLoadout
        : specialSkeletons.Contains(actor) ? skeletonSpecialLoadout : skeletonLoadout;

    /// <summary>Brings the squad back: first the player, then the others beside him.</summary>
    public override void SpawnActorList(List<Actor> actorsToSpawn, int team)
    {
        if (team == SPOOKY_TEAM)
            return;
        foreach (var actor in actorsToSpawn)
        {
            actor.SpawnAt(playerSpawn!.GetSpawnPosition(), Quaternion.Identity);
            actor.controller.ChangeToSquad(FpsActorController.instance!.playerSquad!);
        }
    }

    public override void OnSurrender() => BattleResult.SetWinner(1 - GameManager.PlayerTeam());

    /// <summary>The ground near a place, or the place itself if there is none.</summary>
    public static Vector3 FindSurfaceRaycast(Vector3 position, float rayLength) =>
        Physics.Raycast(position + rayLength / 2 * Vector3.UnitY, -Vector3.UnitY, out var ground, rayLength, Masks.Level) ? ground.Point : position;

    private void SpawnPlayer()
    {
        SpawnDeadActorsOfTeam(PLAYER_TEAM, ignoreDeadTime: true);
        vignette!.Enabled = false;
    }

    private void CreateBots(int specialInterval)
    {
        skeletonModifier.canSprint &= difficulty > 1;
        var skeletons = ActorManager.InitializeAiActors(TEAMMATES, SKELETON_MAX_ACTOR_COUNT)[SPOOKY_TEAM];
        for (var i = 0; i < skeletons.Count; i++)
        {
            var skeleton = skeletons[i];
            var mind = (AiActorController)skeleton.controller;
            mind.modifier = skeletonModifier;
            // Skeletons come from all sides, not one behind the other.
            mind.Get<PathRequester>()!.Spread = new();
            skeleton.dropsAmmoOnKick = false;
            skeleton.audioSource = null;        // without a throat, no cries
            skeleton.name = GameManager.Localized("骸骨", "SKELETON");
            spawnableSkeletonActors.Enqueue(skeleton);
            if (i % specialInterval != 0)
                continue;
            specialSkeletons.Add(skeleton);
            if (specialSkeletonAccessory is { } worn)
                skeleton.AddAccessory(worn);
        }
    }

    /// <summary>Finds the largest group of points that can be reached on foot from each other; the anomaly appears at these.</summary>
    private void ChooseCandidates()
    {
        var ways = new List<float>();
        foreach (var point in ActorManager.instance.spawnPoints)
        {
            var reachable = Array.FindAll(ActorManager.instance.spawnPoints, other => SpawnPointNeighborManager.HasLandConnection(point, other));
            ways.AddRange(reachable.Where(other => other != point).Select(other => Vector3.Distance(point.Transform.Position, other.Transform.Position)));
            if (reachable.Length > availableSpawnPoints.Length)
                availableSpawnPoints = reachable;
        }
        ways.Sort();
        var median = ways.ElementAtOrDefault(ways.Count / 2);
        shouldSpawnJeep = median > JEEP_DISTANCE;
        Log.Info($"Available spawn points: {string.Join(", ", availableSpawnPoints.Select(point => point.shortName))}");
        Log.Info($"Median travel distance: {median}");
    }

    /// <summary>A random neighbouring point that can be reached on foot from the anomaly; null if there is none.</summary>
    private SpawnPoint? LandNeighbor(List<SpawnPoint> neighbors)
    {
        var start = Dice.Game.Range(0, neighbors.Count);
        for (var i = 0; i < neighbors.Count; i++)
            if (neighbors[(start + i) % neighbors.Count] is var next && SpawnPointNeighborManager.HasLandConnection(currentSpawnPoint, next))
                return next;
        return null;
    }

    /// <summary>Shows the anomaly behind the menus until the player comes to life.</summary>
    private void PlaceSceneryCamera()
    {
        if (!SceneryCamera.instance)
            return;
        var view = SceneryCamera.instance.Transform;
        view.Position = currentSpawnPoint!.Transform.Position + VIEW_HEIGHT * Vector3.UnitY - VIEW_DISTANCE * view.Forward;
        view.Object.Add(new CameraSway { magnitude = 0.5f, frequency = 0.02f });
    }
}
