namespace Game;

/// <summary>
/// A dead player goes on as one of his side's bots. He first sees the bot from high above; then the camera falls, swings in behind the bot and
/// ends in his eyes.
/// </summary>
public sealed partial class SkirmishMode
{
    private const float TAKE_OVER_SEQUENCE_TIME = 4, TAKE_OVER_SATELLITE_TIME = 2.5f, TAKE_OVER_ZOOM_IN_TIME = 1, TAKE_OVER_SPIN_START_TIME = 1.6f;
    private const float TAKE_OVER_START_DISTANCE = 50, WORST_SCORE = -999999;

    public AudioSource audioSource = null!;
    public AudioClip? satelliteAudio, controlBotAudio;
    [State] public Actor? takeOverTarget;
    [State] public TimedAction takeOverTargetAction = new(TAKE_OVER_SEQUENCE_TIME + 0.2f);
    [State] public Routine? takeOverCoroutine;

    private IEnumerator<Wait> PlayerTakeOverBot()
    {
        while (!GameManager.gameOver)
        {
            yield return Wait.Seconds(4);
            if (GameManager.gameOver)
                break;
            EffectUi.FadeOut(EffectUi.FadeType.FullScreen, 1, Color.Black);
            yield return Wait.Seconds(1);
            audioSource.PlayOneShot(satelliteAudio);
            yield return Wait.Seconds(0.5f);
            KillCamera.Hide();
            takeOverTarget = ChooseBot();
            if (!takeOverTarget)
            {
                EndFilm();
                break;
            }
            BeginFilm(takeOverTarget);
            yield return Wait.Seconds(3.5f);
            EffectUi.FadeOut(EffectUi.FadeType.FullScreen, 0.8f, Color.Black);
            yield return Wait.Seconds(0.2f);
            audioSource.PlayOneShot(controlBotAudio);
            yield return Wait.Seconds(0.3f);
            var target = takeOverTarget;
            EndFilm();
            if (target.dead)
                continue;       // the bot fell before the player had reached him
            target.InstantlyReloadCarriedWeapons();
            takeOverCoroutine = null;
            GoOnAs(target);
            yield break;
        }
        takeOverCoroutine = null;
    }

    /// <summary>
    /// Called when a soldier comes to life. If he is the player, brought back by a script or dropped with reinforcements, he needs no bot's
    /// body any more.
    /// </summary>
    private void StayInThisBody(ActorSpawned life)
    {
        if (!life.Actor.aiControlled)
            StopTakeOver();
    }

    /// <summary>The bot who is most useful to a player: healthy, on foot and on the attack.</summary>
    private static Actor? ChooseBot()
    {
        Actor? best = null;
        var most = WORST_SCORE;
        foreach (var actor in ActorManager.AliveActorsOnTeam(GameManager.PlayerTeam()))
            if (actor.aiControlled && UseOf(actor) is var use && use > most)
                (best, most) = (actor, use);
        return best;
    }

    internal static float UseOf(Actor actor)
    {
        var mind = (AiActorController)actor.controller;
        var use = actor.health;
        if (actor.fallenOver || actor.IsSwimming() || actor.IsOnLadder())
            use -= 100;
        if (mind.squad?.order?.type == Order.OrderType.Attack)
            use += 100;
        if (actor.seat)
            use -= (actor.seat.vehicle && actor.seat.vehicle.IsAircraft(), actor.IsDriver()) switch { (true, true) => 200, (false, true) => 40, (true, false) => 60, _ => 150 };
        else if (mind.HasTargetVehicle())
            use -= 300;
        return actor.cachedIsHighlighted ? use - 20 : use;
    }

    private void BeginFilm(Actor target)
    {
        FpsActorController.TakeThirdPersonCameraControl();
        target.hasHeroArmor = true;
        takeOverTargetAction.Start();
        ((AiActorController)target.controller).FreezeFacingDirection();
        if (FpsActorController.instance)
            FpsActorController.instance.tpCamera.Transform.SetPlace(target.CenterPosition() + TAKE_OVER_START_DISTANCE * Vector3.UnitY,
                Maths.Look(-Vector3.UnitY, target.controller.FacingDirection()));
        EffectUi.FadeIn(EffectUi.FadeType.FullScreen, 0.8f, Color.White);
    }

    /// <summary>
    /// Ends the flight into a bot's body, however far it came: the player gets his own camera back, and the bot can look around again.
    /// </summary>
    private void EndFilm()
    {
        takeOverTargetAction.Stop();
        FpsActorController.ReleaseThirdPersonCameraControl();
        EffectUi.FadeIn(EffectUi.FadeType.FullScreen, 0.5f, Color.Black);
        if (takeOverTarget && takeOverTarget.controller is AiActorController mind)
        {
            mind.FreezeFacingDirection(false);
            takeOverTarget.hasHeroArmor = false;
        }
        takeOverTarget = null;
    }

    /// <summary>Hands the camera over to the victory screen, unless the battle goes on behind it: then the player still needs another body.</summary>
    private void LeaveTheViewToVictory()
    {
        if (GameManager.stage >= MatchStage.Ending)
            StopTakeOver();
    }

    private void StopTakeOver()
    {
        if (takeOverCoroutine is null)
            return;
        Stop(takeOverCoroutine);
        takeOverCoroutine = null;
        EndFilm();
    }

    private void FilmTakeOver()
    {
        if (takeOverTargetAction.TrueDone() || !takeOverTarget || !FpsActorController.instance)
            return;
        var camera = FpsActorController.instance.tpCamera;
        var view = camera.Transform;
        var elapsed = takeOverTargetAction.Elapsed();
        var facing = takeOverTarget.controller.FacingDirection();
        var heading = Maths.Look(facing.ToGround()) * Maths.FromAngles(10, 0, 0);
        float distance;
        if (elapsed < TAKE_OVER_SATELLITE_TIME)
        {
            var fall = Math.Clamp(elapsed / TAKE_OVER_SATELLITE_TIME, 0, 1);
            distance = TAKE_OVER_START_DISTANCE - 42 * fall;
            camera.FieldOfView = 110 - 60 * fall;
            view.Position += Math.Clamp(1 - 2 * fall, 0, 1) * Dice.Show.InsideSphere;
        }
        else
        {
            var zoom = Maths.SmoothStep(0, 1, elapsed - (TAKE_OVER_SEQUENCE_TIME - TAKE_OVER_ZOOM_IN_TIME));
            heading = Quaternion.Slerp(heading, Maths.Look(facing), zoom);
            distance = 8 - 5 * zoom;
            camera.FieldOfView = 50 - 40 * zoom;
        }
        var turn = elapsed < TAKE_OVER_SPIN_START_TIME ? 0 : 2 * Math.Min(elapsed - TAKE_OVER_SPIN_START_TIME, 1);
        view.Rotation = Quaternion.Slerp(view.Rotation, heading, Math.Clamp(turn * Clock.FrameTime, 0, 1));
        var place = takeOverTarget.CenterPosition() - view.Forward * distance + new Vector3(0, 0.5f, 0);
        view.Position = Vector3.Lerp(view.Position, place, Math.Clamp(5 * Clock.FrameTime, 0, 1));
    }
}
