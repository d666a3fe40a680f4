namespace Game;

/// <summary>Moves the camera at the end of a match: it shows one of the winners, the hero, and then rises over the battlefield.</summary>
internal sealed class VictoryFilm(FpsActorController player)
{
    private const float CLEARANCE = 5, RISE = 35, LEAST_RISE = 1.5f, HIDDEN = 20, AHEAD = 5;
    /// <summary>Directions from which to film the hero if something hides him, in degrees from the best view.</summary>
    private static readonly float[] views = [0, 30, -30, 60, -60, 90, -90];

    /// <summary>
    /// Whether the match was given up before the player had spawned. There may then be no hero, and the camera keeps its view over the level.
    /// </summary>
    private readonly bool isOfLevel = SceneryCamera.IsRendering;
    private Actor hero = player.actor;
    private TimedAction victoryCameraAnimationAction = new(10);
    private float victoryCameraLift;
    private Vector3 victoryCameraForwardFlat, victoryCameraTargetPosition, victoryCameraDeltaOriginLook, victoryCameraTargetLook;

    /// <summary>
    /// The soldiers who can be the hero, the best first: the player if he has won and is alive, then living winners on foot, then those who
    /// can get out of their vehicle.
    /// </summary>
    private List<Actor> Heroes()
    {
        var winner = VictoryUi.Winner;
        if (winner is not (0 or 1) || ActorManager.AliveActorsOnTeam(winner).Count == 0)
            return [player.actor];
        return [.. ActorManager.AliveActorsOnTeam(winner).OrderByDescending(man => man == player.actor)
            .ThenByDescending(static man => man.IsOnFoot && !man.immersedInWater).ThenByDescending(CanGetOut).ThenByDescending(static man => man.score.Sum)];
    }

    /// <summary>
    /// Chooses the first hero who is clearly seen from somewhere, or otherwise the one who is hidden least. The player is taken as soon as he is
    /// seen at all.
    /// </summary>
    private void FindHero()
    {
        var least = float.MaxValue;
        foreach (var man in Heroes())
        {
            var center = CenterOf(man);
            var best = Vector3.Lerp(player.tpCamera.Transform.Forward, (victoryCameraTargetLook - center).Normalized(), 0.5f).ToGround().Normalized();
            foreach (var turn in views)
            {
                var ahead = Vector3.Transform(best, Maths.FromAngles(0, turn, 0));
                var trouble = TroubleWith(OriginOf(center, ahead), center, center + AHEAD * ahead);
                if (trouble < least)
                    (hero, victoryCameraForwardFlat, least) = (man, ahead, trouble);
                if (least == 0)
                    return;
            }
            if (man == player.actor && least < HIDDEN)
                return;
        }
    }

    /// <summary>
    /// Rates a position for the camera: 0 is good, higher is worse. Buildings may push the camera up, or hide the hero or the soldiers in
    /// front of him.
    /// </summary>
    private static float TroubleWith(Vector3 camera, Vector3 center, Vector3 look)
    {
        var lift = HighestBelow(camera) + CLEARANCE - camera.Y;
        return (lift > LEAST_RISE ? lift : 0) + (Hides(center) ? HIDDEN : 0) + (Hides(look) ? HIDDEN : 0);

        bool Hides(Vector3 place) => Physics.Linecast(place, camera, Masks.Sight);
    }

    private static bool CanGetOut(Actor man) =>
        man.seat is { IsAlive: true, vehicle: { IsAlive: true } vehicle } && !vehicle.IsWatercraft() && vehicle is not Aircraft { isAirborne: true };

    /// <summary>Makes a winner get out of his car or tank, so that he can be seen.</summary>
    private static void GetOut(Actor winner)
    {
        if (!CanGetOut(winner))
            return;
        if (winner.seat!.vehicle!.rigidbody is { IsAlive: true } body)      // one that walks has none
            body.Velocity = Vector3.Zero;
        winner.LeaveSeat(forcedByFallingOver: false);
        winner.UpdateCachedValues();
    }

    public void Play()
    {
        if (player.actor.team == VictoryUi.Winner)
            GetOut(player.actor);
        FpsActorController.TakeThirdPersonCameraControl();
        player.CancelOverrideCamera();
        LoadoutUi.Hide();
        Mix("End", 2);
        if (player.actor.seat is { IsAlive: true, hud.IsAlive: true } seat)
            seat.hud.SetActive(false);
        EffectUi.FadeIn(EffectUi.FadeType.FullScreen, 1, Color.Black);
        player.TakeHandsOff();
        player.DisableMovement();
        MouseLook.paused = true;
        IngameUi.SetVisibility(false);
        GameManager.instance.hudEnabled = false;
        if (isOfLevel)
            player.DisableCameras();
        else
            ShowHero();
        player.Run(VictorySequence());
    }

    private void ShowHero()
    {
        player.ThirdPersonCamera();
        victoryCameraAnimationAction.Start();
        AimCamera();
        if (hero.team == VictoryUi.Winner && !hero.dead && !hero.seat && !hero.immersedInWater)
            new VictoryCrowd(hero, victoryCameraForwardFlat, VictoryCameraOriginPosition()).Gather(isDefeat: VictoryUi.IsDefeat);
    }

    private void AimCamera()
    {
        var registry = ActorManager.instance;
        var places = registry.spawnPoints.Select(point => point.Transform.Position).ToList();
        if (registry.actors.Count > 20)
            places.AddRange(registry.actors.Select(soldier => soldier.Position()));
        victoryCameraTargetLook = places.Count > 0 ? SMath.Median(places) : player.actor.CenterPosition();
        FindHero();
        GetOut(hero);
        if (hero.IsOnFoot)
            hero.Transform.Rotation = Maths.Look(victoryCameraForwardFlat);
        var center = CenterOf(hero);
        var look = center + hero.Transform.Forward * AHEAD;
        var origin = VictoryCameraOriginPosition();
        victoryCameraTargetPosition = origin + 120 * (look - victoryCameraTargetLook).ToGround().Normalized();
        victoryCameraDeltaOriginLook = look - origin;
    }

    /// <summary>The point at which the camera looks. It follows the hero, but not his leaps.</summary>
    private static Vector3 CenterOf(Actor hero) => hero.IsOnFoot ? hero.Position() + Vector3.UnitY : hero.CenterPosition();

    private Vector3 VictoryCameraOriginPosition() => OriginOf(CenterOf(hero), victoryCameraForwardFlat);
    private static Vector3 OriginOf(Vector3 center, Vector3 ahead) => center - 10 * ahead + new Vector3(0, 5, 0);

    private static void Mix(string snapshot, float seconds) => SoundMixer.Find("Effects")?.TransitionTo(snapshot, seconds);

    private static IEnumerator<Wait> VictorySequence()
    {
        yield return Wait.Seconds(5);
        VictoryUi.FadeInVictoryGraphics();
        Mix("Zero", 9);
        yield return Wait.Seconds(9);
        EffectUi.FadeOut(EffectUi.FadeType.FullScreen, 3, Color.Black);
    }

    /// <summary>Moves the camera. Called in each late frame.</summary>
    public void Update()
    {
        if (isOfLevel)
            return;
        var a = victoryCameraAnimationAction.Ratio();
        var s = Maths.SmoothStep(0, 1, a * a);
        var origin = VictoryCameraOriginPosition();
        var place = Vector3.Lerp(origin, victoryCameraTargetPosition, s);
        var lift = 0f;
        for (var look = 0; look <= 4; look++)
        {
            // Also looks at what the camera reaches within the next second, because it could not rise in time otherwise.
            var next = Math.Min(1, a + look * 0.025f);
            var share = Maths.SmoothStep(0, 1, next * next);
            var there = Vector3.Lerp(origin, victoryCameraTargetPosition, share);
            lift = MathF.Max(lift, HighestBelow(there) + CLEARANCE + RISE * share - there.Y);
        }
        victoryCameraLift = Maths.Lerp(victoryCameraLift, lift, Math.Min(1, 3 * Clock.FrameTime));
        var camera = player.tpCamera.Transform;
        camera.Position = place + Vector3.UnitY * victoryCameraLift;
        camera.LookAt(Vector3.Lerp(origin + victoryCameraDeltaOriginLook, victoryCameraTargetLook, s));
    }

    /// <summary>The height of the highest ground, roof or tree around a position.</summary>
    private static float HighestBelow(Vector3 place)
    {
        var highest = float.MinValue;
        for (var x = -1; x <= 1; x++)
            for (var z = -1; z <= 1; z++)
                if (Physics.Raycast(place + new Vector3(x * 6, 200, z * 6), -Vector3.UnitY, out var hit, 500, Masks.Sight))
                    highest = MathF.Max(highest, hit.Point.Y);
        return highest;
    }
}
