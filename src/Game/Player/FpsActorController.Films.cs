/*
 * Steers the camera behind the player without his input: towards his killer after death, over the
 * field when the match ends, and along with fighting soldiers. Timed actions drive it all, either
 * by their ratio, which becomes a position along a curve, or by their end, which brings the next
 * shot. PlayVictoryCameraAnimation has to come before UpdateVictoryCamera, because it picks the
 * victor and fixes the points between which the camera flies. The attract shots keep their own
 * position and rotation between frames and copy them to the camera.
 */
namespace Game;

/// <summary>Cameras that nobody steers: the look at the killer, the end of a match, and scenes of the battle for the dead.</summary>
public sealed partial class FpsActorController
{
    private TimedAction faceKillerAction = new(6), victoryCameraAnimationAction = new(10), victoryCameraSequence = new(16), attractModeShotAction = new(5);
    private Quaternion faceKillerOrigin = Quaternion.Identity;
    private const float CLEARANCE = 5, RISE = 35;
    private Actor? killer, attractModeTarget, victor;
    private float victoryCameraLift;
    private bool playingVictoryAnimation, attractMode;
    private Vector3 victoryCameraForwardFlat, victoryCameraTargetPosition, victoryCameraDeltaOriginLook, victoryCameraTargetLook;
    private Vector3 attractModeOffset, attractModePosition;
    private Quaternion attractModeRotation = Quaternion.Identity;

    /// <summary>
    /// Turns fpCameraRoot rather than tpCamera, because UpdateThirdPersonCamera copies the rotation
    /// of the player's eyes to the camera behind him.
    /// </summary>
    private void FaceKiller()
    {
        if (!killer)
            return;
        var way = killer.Position() + Vector3.UnitY - tpCamera.Transform.Position;
        // The angle that 10 m fill at the killer's distance: 45 degrees at 10 m, about 11 at 50 m.
        // The minimum below keeps a near killer from widening the view.
        var fitting = MathF.Atan2(10, way.Length()) * Maths.RadiansToDegrees;
        var r = faceKillerAction.Ratio();
        // With six seconds in all, the turn begins after 0.6 s and is complete after 1.6 s.
        fpCameraRoot.Rotation = Quaternion.Normalize(Quaternion.Lerp(faceKillerOrigin, Maths.Look(way), Maths.SmoothStep(0, 1, (r - 0.1f) * 6)));
        // Only the positive half of the sine zooms: it starts at 1.2 s, is full from about 1.7 to
        // 3.5 s and is gone by 3.9 s.
        var zoom = Maths.SmoothStep(0, 1, 2 * MathF.Sin(MathF.Tau * Math.Clamp((r - 0.2f) * 1.1f, 0, 1)));
        tpCamera.FieldOfView = DEFAULT_FOV + (MathF.Min(fitting, DEFAULT_FOV) - DEFAULT_FOV) * zoom;
    }

    /// <summary>Behind whoever stands for the winners.</summary>
    public Vector3 VictoryCameraOriginPosition() => (victor ? victor : actor).CenterPosition() - 10 * victoryCameraForwardFlat + new Vector3(0, 5, 0);

    /// <summary>The player himself if he won and lives, else the best man of those who did, on foot if one is.</summary>
    private Actor? FindVictor()
    {
        var winner = VictoryUi.Winner;
        // A result without a winning team also falls to the player, even if he is dead.
        if (!actor.dead && actor.team == winner || winner is not (0 or 1))
            return actor;
        Actor? best = null;
        foreach (var man in ActorManager.AliveActorsOnTeam(winner))
            if (!best || RankOf(man).CompareTo(RankOf(best)) > 0)
                best = man;
        return best;

        // Tuples compare their first item first, so a soldier on foot with score 0 beats a seated
        // one with 900. On a tie the earlier man stays.
        static (bool, int) RankOf(Actor soldier) => (!soldier.seat && !soldier.immersedInWater, soldier.scoreboardEntry is { IsAlive: true } entry ? entry.sortScore : 0);
    }

    /// <summary>The match is over: the view rises from the player over the whole field.</summary>
    public void PlayVictoryCameraAnimation()
    {
        // Keeps UpdateThirdPersonCamera and FaceKiller from overwriting the film's position and
        // view in OnLateFrame.
        TakeThirdPersonCameraControl();
        // Must precede the switch to third person, since Look enables no camera while an override
        // is set.
        CancelOverrideCamera();
        ThirdPersonCamera();
        LoadoutUi.Hide();
        Mix("End", 2);
        if (actor.seat is { IsAlive: true, hud.IsAlive: true } seat)
            seat.hud.SetActive(false);
        EffectUi.FadeIn(EffectUi.FadeType.FullScreen, 1, Color.Black);
        inputEnabled = false;
        playingVictoryAnimation = true;
        DisableMovement();
        MouseLook.paused = true;
        victoryCameraAnimationAction.Start();
        victoryCameraSequence.Start();
        IngameUi.SetVisibility(false);
        GameManager.instance.hudEnabled = false;
        (victor, victoryCameraLift) = (FindVictor(), 0);
        // Needs the victor chosen above and tpCamera's present direction.
        AimVictoryCamera();
        Run(VictorySequence());
    }

    private void AimVictoryCamera()
    {
        var registry = ActorManager.instance;
        var places = registry.spawnPoints.Select(point => point.Transform.Position).ToList();
        // In small battles only the spawn points count, so that a few soldiers don't shift the
        // median.
        if (registry.actors.Count > 20)
            places.AddRange(registry.actors.Select(soldier => soldier.Position()));
        var hero = victor ? victor : actor;
        var center = hero.CenterPosition();
        victoryCameraTargetLook = places.Count > 0 ? SMath.Median(places) : center;
        var ahead = tpCamera.Transform.Forward;
        victoryCameraForwardFlat = Vector3.Lerp(ahead, (victoryCameraTargetLook - center).Normalized(), 0.5f).ToGround().Normalized();
        var look = center + hero.Transform.Forward * 5;
        var origin = VictoryCameraOriginPosition();
        // The flight ends 120 m from its origin on the side away from the middle of the battle, so
        // the camera looks back across the field.
        victoryCameraTargetPosition = origin + 120 * (look - victoryCameraTargetLook).ToGround().Normalized();
        // Kept as an offset, because the origin is worked out anew each frame and moves with the
        // victor.
        victoryCameraDeltaOriginLook = look - origin;
    }

    /// <summary>
    /// Runs beside the camera's flight of 10 s: the graphics come at 5 s, the fade to black at 14
    /// s.
    /// </summary>
    private static IEnumerator<Wait> VictorySequence()
    {
        yield return Wait.Seconds(5);
        VictoryUi.FadeInVictoryGraphics();
        Mix("Zero", 9);
        yield return Wait.Seconds(9);
        EffectUi.FadeOut(EffectUi.FadeType.FullScreen, 3, Color.Black);
        yield return Wait.Seconds(4.5f);
    }

    private void UpdateVictoryCamera()
    {
        // Squaring the ratio before smoothing delays the start: halfway through the time, only
        // about 16 percent of the way is done.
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
            // The clearance grows from 5 m at the start to 40 m at the end. Over ground at 100 m,
            // a final point at 105 m needs a lift of 35 m.
            lift = MathF.Max(lift, HighestBelow(there) + CLEARANCE + RISE * share - there.Y);
        }
        // The cap at 1 stops a long frame from overshooting the wanted lift.
        victoryCameraLift = Maths.Lerp(victoryCameraLift, lift, Math.Min(1, 3 * Clock.FrameTime));
        tpCamera.Transform.Position = place + Vector3.UnitY * victoryCameraLift;
        tpCamera.Transform.LookAt(Vector3.Lerp(origin + victoryCameraDeltaOriginLook, victoryCameraTargetLook, s));
    }

    /// <summary>The top of land, roofs and trees around a place.</summary>
    private static float HighestBelow(Vector3 place)
    {
        // If no ray hits anything, this value stays and the caller's maximum leaves the lift at 0.
        var highest = float.MinValue;
        for (var x = -1; x <= 1; x++)
            for (var z = -1; z <= 1; z++)
                if (Physics.Raycast(place + new Vector3(x * 6, 200, z * 6), -Vector3.UnitY, out var hit, 500, Masks.Sight))
                    highest = MathF.Max(highest, hit.Point.Y);
        return highest;
    }

    private void UpdateAttractMode()
    {
        if (attractModeShotAction.TrueDone())
            PickAttractShot();
        // The camera holds its place and angle after the target's death, and the shot ends within
        // 3 s: 10 s left become 3, 1 s left stays 1.
        if (attractModeTarget is { IsAlive: true, dead: true })
        {
            attractModeTarget = null;
            attractModeShotAction.StartLifetime(MathF.Min(3, attractModeShotAction.Remaining()));
        }
        var wantedRotation = attractModeRotation;
        if (attractModeTarget)
        {
            var place = attractModeTarget.Position();
            wantedRotation = Maths.Look(place + new Vector3(0, 3, 0) - attractModePosition);
            attractModePosition = Vector3.Lerp(attractModePosition, place + attractModeOffset, Math.Clamp(0.5f * Clock.FrameTime, 0, 1));
        }
        attractModeRotation = Quaternion.Slerp(attractModeRotation, wantedRotation, Math.Clamp(Clock.FrameTime, 0, 1));
        tpCamera.Transform.SetPlace(attractModePosition, attractModeRotation);
    }

    /// <summary>Somebody who fights, if there is one.</summary>
    private void PickAttractShot()
    {
        var alive = ActorManager.AliveActorsOnTeam(Dice.Show.Range(0, 2));
        // The timer isn't restarted here, so the next update tries again.
        if (alive.Count == 0)
            return;
        var first = Dice.Show.Range(0, alive.Count);
        attractModeTarget = alive[first];
        // Starts at a random man and wraps round: with five alive and a start at 3, the order is
        // 3, 4, 0, 1, 2. If nobody has spotted a target, the first pick stays.
        for (var i = 0; i < alive.Count; i++)
            if (alive[(first + i) % alive.Count] is { IsAlive: true, aiControlled: true } soldier && soldier.controller.HasSpottedTarget())
            {
                attractModeTarget = soldier;
                break;
            }
        attractModeOffset = new Vector3(Dice.Show.Range(-2f, 2f), 5, -8);
        attractModeShotAction.StartLifetime(Dice.Show.Range(7f, 15f));
        // Rotation and position are set outright, so a new shot begins with a cut instead of a
        // glide.
        attractModeRotation = Maths.Look(attractModeTarget.controller.FacingDirection().ToGround());
        attractModePosition = attractModeTarget.CenterPosition() + Vector3.Transform(attractModeOffset, attractModeRotation);
    }
}
