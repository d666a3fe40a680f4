namespace Game;

/// <summary>Runs one wave after the other: each waits for the player, fills the force field with skeletons and ends when enough have fallen.</summary>
public sealed partial class SpookOpsMode
{
    public const float SKELETON_COUNT_MODIFIER_EASY = 0.5f, SKELETON_COUNT_MODIFIER_MEDIUM = 0.8f;
    private const float SKELETON_HEALTH = 60, RAISE_PERIOD = 5, TITLE_TIME = 4, COFFIN_OPENS_TIME = 2.7f, AUTO_DAMAGE_PERIOD = 0.5f;
    /// <summary>
    /// The greatest difference in height, in metres, between the anomaly and a place where a skeleton rises, so that none comes out of a roof.
    /// </summary>
    private const float HIGHEST_GRAVE = 6;

    /// <summary>For each wave: how many skeletons are there at once, and how many have to fall.</summary>
    public static readonly int[] WAVE_SKELETON_COUNT = [10, 15, 21, 27, 30, 35, 50], WAVE_SKELETON_TICKETS = [15, 30, 45, 60, 80, 110, 150];

    /// <summary>The number of the wave, from 0; −1 before the first.</summary>
    [State] public int currentPhase = -1;
    [State] public int skeletonCount, killCount, targetKillCount, skeletonKills;
    /// <summary>Whether the next wave waits for the player to come to the anomaly.</summary>
    [State] public bool awaitingNextPhase = true;
    /// <summary>Whether the force field has burst and the next wave has not been prepared yet.</summary>
    [State] public bool phaseEnded;
    /// <summary>Skeletons that are on their way out of a coffin.</summary>
    public readonly List<Actor> skeletonsPendingSpawn = new(SKELETON_MAX_ACTOR_COUNT);
    public readonly List<Actor> waveSkeletons = [];
    private TimedAction prepareWaveAction = new(15);
    private List<Vector3> risingPlaces = [];

    /// <summary>Whether the skeletons of a wave are there, or come any moment.</summary>
    private bool IsFighting => !awaitingNextPhase && !phaseEnded && prepareWaveAction.TrueDone();

    protected override void OnFrame()
    {
        if (gameOver && gameEndPanel!.IsActive && !OpenScreens.Front && Input.IsPressed(KeyCode.Return))
            GameManager.RestartLevel();
        FadeScreen();
        UpdateForcefield();
        var isOutside = Vector3.Distance(FpsActorController.instance!.actor.Position(), currentSpawnPoint!.Transform.Position) >= TRIGGER_PHASE_START_DISTANCE;
        if (awaitingNextPhase && !isOutside && !gameOver)
            StartPhase();
        WarnOutside(isOutside && IsFighting && !gameOver);
    }

    /// <summary>Counts a fallen skeleton, which can rise again later. Ends the night if the player has fallen.</summary>
    public override void ActorDied(Actor actor, Vector3 position, bool wasSilentKill)
    {
        if (wasSilentKill || gameOver)
            return;
        if (actor.team == SPOOKY_TEAM)
        {
            SkeletonDied(actor);
            return;
        }
        favors++;
        if (!actor.aiControlled)
            EndGame(won: false);
    }

    /// <summary>Makes the skeleton that has rested longest rise near the place, soon; null when none is left.</summary>
    public Actor? SpawnSkeleton(Vector3 position)
    {
        if (!spawnableSkeletonActors.TryDequeue(out var skeleton))
            return null;
        skeletonsPendingSpawn.Add(skeleton);
        Run(Rise(skeleton, FindSurfaceRaycast(position, SURFACE_SEARCH)));
        return skeleton;
    }

    internal void PrepareNextPhase()
    {
        currentPhase++;
        if (!currentSpawnPoint)
            currentSpawnPoint = Dice.Game.Pick(availableSpawnPoints);
        else if (LandNeighbor(SpawnPointNeighborManager.GetNeighborsIncludeDisabled(currentSpawnPoint)) is { IsAlive: true } next)
            SpawnAltarBetween(currentSpawnPoint, next);
        else
            Log.Warning("No connection found, cannot spawn altar");
        PreparePhase(WAVE_SKELETON_COUNT[currentPhase], WAVE_SKELETON_TICKETS[currentPhase]);
    }

    private void PreparePhase(int skeletons, int tickets)
    {
        risingPlaces = PlacesAround(currentSpawnPoint!);
        (skeletonCount, targetKillCount) = ((int)MathF.Round(skeletonCountModifier * skeletons), (int)MathF.Round(skeletonCountModifier * tickets));
        killCount = 0;
        (phaseEnded, awaitingNextPhase) = (false, true);
        ShowAnomaly();
        if (PICKUPS[currentPhase] != PickupType.None)
            SpawnPickup(PICKUPS[currentPhase], PICKUP_AMMO_MULTIPLIER[currentPhase]);
    }

    private void StartPhase()
    {
        objectsToCleanupOnStart.ForEach(static left => left.Destroy());
        objectsToCleanupOnStart.Clear();
        Tell("迎接下一波攻击", "PREPARE FOR INCOMING WAVE", LONG_MESSAGE_TIME);
        awaitingNextPhase = false;
        killCount = 0;
        WriteWave();
        prepareWaveAction.Start();
        Run(SpawnSkeletons());
    }

    /// <summary>Brings more skeletons whenever only a third of the wave's number is left.</summary>
    private IEnumerator<Wait> SpawnSkeletons()
    {
        yield return Wait.Seconds(prepareWaveAction.lifetime);
        Tell($"第 {currentPhase + 1} 波", $"WAVE {currentPhase + 1}");
        yield return Wait.Seconds(TITLE_TIME);
        waveUi!.Object.SetActive(true);
        while (IsFighting)
        {
            if (waveSkeletons.Count < skeletonCount / 3)
                while (waveSkeletons.Count < skeletonCount && SpawnSkeleton(Dice.Game.Pick(risingPlaces)) is { IsAlive: true } skeleton)
                    waveSkeletons.Add(skeleton);
            yield return Wait.Seconds(RAISE_PERIOD);
        }
    }

    private IEnumerator<Wait> Rise(Actor skeleton, Vector3 place)
    {
        yield return Wait.Seconds(Dice.Game.Value);
        spawnCoffinPrefab!.Copy(null, place, Maths.FromAngles(0, Dice.Game.Range(0f, 360), 0));
        yield return Wait.Seconds(COFFIN_OPENS_TIME);
        skeletonsPendingSpawn.Remove(skeleton);
        skeleton.SpawnAt(place, Quaternion.Identity);
        _ = new Squad([skeleton.controller], order: new Order(Order.OrderType.Attack, currentSpawnPoint!, currentSpawnPoint, enabled: true));
        skeleton.SetHealth(SKELETON_HEALTH);
    }

    private void SkeletonDied(Actor skeleton)
    {
        waveSkeletons.Remove(skeleton);
        spawnableSkeletonActors.Enqueue(skeleton);
        skeletonKills++;
        skeletonDeathSoundBank!.Transform.Position = skeleton.Position();
        skeletonDeathSoundBank.PlayRandom();
        if (awaitingNextPhase || phaseEnded)
            return;
        killCount++;
        if (killCount >= targetKillCount)
            EndPhase();
        else
            WriteWave();
    }

    private void EndPhase()
    {
        waveUi!.Object.SetActive(false);
        phaseEnded = true;
        explosionAction.Start();
        explosionAudio!.Play();
        StopRoutines();
        skeletonsPendingSpawn.ForEach(spawnableSkeletonActors.Enqueue);
        skeletonsPendingSpawn.Clear();
        Schedule(nameof(Explode), Explode, 1.5f);
        Schedule(nameof(WaveCompleteMessage), WaveCompleteMessage, 3);
        if (currentPhase < WAVE_SKELETON_COUNT.Length - 1)
            Schedule(nameof(PrepareNextPhase), PrepareNextPhase, 5);
        Schedule(nameof(CleanupWaveActorsList), CleanupWaveActorsList, 10);
    }

    /// <summary>Bursts the force field and breaks all skeletons.</summary>
    private void Explode()
    {
        foreach (var skeleton in ActorManager.AliveActorsOnTeam(SPOOKY_TEAM).ToArray())
        {
            var way = (skeleton.CenterPosition() - forcefieldTransform!.Position).Normalized();
            skeleton.Damage(null, new(110, 50, skeleton.CenterPosition(), way, 100 * (way + Vector3.UnitY)) { isPiercing = true });
        }
        orbGameObject!.SetActive(false);
        PlayerFpParent.ShakePlayer(15, 5);
    }

    private void WaveCompleteMessage()
    {
        if (gameOver)
            return;     // the player fell with the last skeletons
        if (currentPhase == WAVE_SKELETON_COUNT.Length - 1)
            EndGame(won: true);
        else
            Tell($"第 {currentPhase + 1} 波已击退", $"WAVE {currentPhase + 1} COMPLETED");
    }

    private void CleanupWaveActorsList()
    {
        foreach (var skeleton in waveSkeletons.ToArray())
            skeleton.Damage(null, new(200, 0, skeleton.CenterPosition(), Vector3.UnitY, Vector3.UnitY) { isPiercing = true });
        waveSkeletons.Clear();
    }

    /// <summary>Hurts whoever stays outside the force field during a wave, so that nobody waits there until his comrades have won.</summary>
    private void AutoDamage()
    {
        if (!IsFighting)
            return;
        foreach (var actor in ActorManager.AliveActorsOnTeam(PLAYER_TEAM).ToArray())
        {
            if (Vector3.Distance(actor.Position(), currentSpawnPoint!.Transform.Position) < TRIGGER_PHASE_START_DISTANCE)
                continue;
            if (!actor.aiControlled)
                PlayerFpParent.ShakePlayer(2, 1);
            actor.Damage(null, new(1, 0, actor.CenterPosition(), actor.controller.FacingDirection(), Vector3.UnitY) { isPiercing = true });
        }
    }

    /// <summary>
    /// The places where skeletons rise: the level's own spawn places for enemies, if enough of them lie inside the force field, otherwise a
    /// ring around the anomaly.
    /// </summary>
    private static List<Vector3> PlacesAround(SpawnPoint point)
    {
        const int wreath = 15, enough = 6;
        var center = point.Transform.Position;
        var marked = point is CapturePoint { IsAlive: true } flag ? flag.EnemiesSpawnpoints.FindAll(IsInside) : [];
        if (marked.Count >= enough)
            return marked;
        var places = new List<Vector3>();
        for (var i = 0; i < wreath; i++)
        {
            var place = center + Vector3.Transform((13 + i % 3 * 6) * Vector3.UnitZ, Maths.FromAngles(0, i * 360f / wreath, 0));
            places.Add(PathfindingManager.FindClosestNode(place, PathfindingBox.Type.Infantry)?.ClosestPoint(place) ?? place);
        }
        return places.Exists(IsInside) ? places.FindAll(IsInside) : places;

        bool IsInside(Vector3 place) => Vector3.Distance(place, center) < TRIGGER_PHASE_START_DISTANCE && MathF.Abs(place.Y - center.Y) < HIGHEST_GRAVE
            && (PathfindingManager.FindClosestNode(place, PathfindingBox.Type.Infantry) is not { } node || node.Area == point.closestInfantryNavmeshArea);
    }
}
