namespace Game;

/// <summary>The film at the end of a match: the view rises from a hero of the winners over the whole field.</summary>
internal sealed class VictoryFilm(FpsActorController player)
{
    private const float CLEARANCE = 5, RISE = 35, LEAST_RISE = 1.5f;
    /// <summary>From where the hero is looked at when houses hide him, in degrees from the view that would be best.</summary>
    private static readonly float[] views = [0, 30, -30, 60, -60, 90, -90];

    private readonly Actor hero = FindHero(player.actor);
    private TimedAction victoryCameraAnimationAction = new(10);
    private float victoryCameraLift;
    private Vector3 victoryCameraForwardFlat, victoryCameraTargetPosition, victoryCameraDeltaOriginLook, victoryCameraTargetLook;

    /// <summary>The player himself if he won and lives, else the best man of those who did, on foot if one is.</summary>
    private static Actor FindHero(Actor player)
    {
        var winner = VictoryUi.Winner;
        if (!player.dead && player.team == winner || winner is not (0 or 1))
            return player;
        Actor? best = null;
        foreach (var man in ActorManager.AliveActorsOnTeam(winner))
            if (!best || RankOf(man).CompareTo(RankOf(best)) > 0)
                best = man;
        return best ? best : player;

        static (bool, int) RankOf(Actor soldier) => (!soldier.seat && !soldier.immersedInWater, soldier.score.Sum);
    }

    public void Play()
    {
        if (hero.seat is { IsAlive: true } place && place.vehicle is { IsAlive: true } vehicle && !vehicle.IsAircraft() && !vehicle.IsWatercraft())
        {
            vehicle.rigidbody!.Velocity = Vector3.Zero;
            hero.LeaveSeat(forcedByFallingOver: false);
        }
        FpsActorController.TakeThirdPersonCameraControl();
        player.CancelOverrideCamera();
        player.ThirdPersonCamera();
        LoadoutUi.Hide();
        FpsActorController.Mix("End", 2);
        if (player.actor.seat is { IsAlive: true, hud.IsAlive: true } seat)
            seat.hud.SetActive(false);
        EffectUi.FadeIn(EffectUi.FadeType.FullScreen, 1, Color.Black);
        player.inputEnabled = false;
        player.DisableMovement();
        MouseLook.paused = true;
        IngameUi.SetVisibility(false);
        GameManager.instance.hudEnabled = false;
        victoryCameraAnimationAction.Start();
        AimCamera();
        if (hero.team == VictoryUi.Winner && !hero.dead && !hero.seat && !hero.immersedInWater)
            new VictoryCrowd(hero, victoryCameraForwardFlat, VictoryCameraOriginPosition()).Gather(isDefeat: VictoryUi.IsDefeat);
        player.Run(VictorySequence());
    }

    private void AimCamera()
    {
        var registry = ActorManager.instance;
        var places = registry.spawnPoints.Select(point => point.Transform.Position).ToList();
        if (registry.actors.Count > 20)
            places.AddRange(registry.actors.Select(soldier => soldier.Position()));
        var center = hero.CenterPosition();
        victoryCameraTargetLook = places.Count > 0 ? SMath.Median(places) : center;
        var best = Vector3.Lerp(player.tpCamera.Transform.Forward, (victoryCameraTargetLook - center).Normalized(), 0.5f).ToGround().Normalized();
        victoryCameraForwardFlat = best;
        foreach (var turn in views)
        {
            victoryCameraForwardFlat = Vector3.Transform(best, Maths.FromAngles(0, turn, 0));
            if (IsClear(center))
                break;
            victoryCameraForwardFlat = best;
        }
        if (hero.IsOnFoot)
            hero.Transform.Rotation = Maths.Look(victoryCameraForwardFlat);
        var look = center + hero.Transform.Forward * 5;
        var origin = VictoryCameraOriginPosition();
        victoryCameraTargetPosition = origin + 120 * (look - victoryCameraTargetLook).ToGround().Normalized();
        victoryCameraDeltaOriginLook = look - origin;
    }

    /// <summary>Nothing stands between the hero and the camera's first place, and no roof lifts it.</summary>
    private bool IsClear(Vector3 center)
    {
        var origin = VictoryCameraOriginPosition();
        return !Physics.Linecast(center, origin, Masks.Sight) && HighestBelow(origin) + CLEARANCE - origin.Y < LEAST_RISE;
    }

    private Vector3 VictoryCameraOriginPosition() => hero.CenterPosition() - 10 * victoryCameraForwardFlat + new Vector3(0, 5, 0);

    private static IEnumerator<Wait> VictorySequence()
    {
        yield return Wait.Seconds(5);
        VictoryUi.FadeInVictoryGraphics();
        FpsActorController.Mix("Zero", 9);
        yield return Wait.Seconds(9);
        EffectUi.FadeOut(EffectUi.FadeType.FullScreen, 3, Color.Black);
    }

    /// <summary>Each late frame.</summary>
    public void Update()
    {
        var a = victoryCameraAnimationAction.Ratio();
        var s = Maths.SmoothStep(0, 1, a * a);
        var origin = VictoryCameraOriginPosition();
        var place = Vector3.Lerp(origin, victoryCameraTargetPosition, s);
        var lift = 0f;
        for (var look = 0; look <= 4; look++)
        {
            // What it will reach within the next second counts too, or it would rise too late.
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

    /// <summary>The top of land, roofs and trees around a place.</summary>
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
