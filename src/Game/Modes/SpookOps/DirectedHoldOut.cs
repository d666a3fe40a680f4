/*
 * Plays by pushing mouse and key events instead of calling the player's methods. HoldOut starts
 * Fight, which on each pass walks to a new pickup or home if there is cause, then calls Look, Aim
 * and StepBack in that order and yields. Look chooses the target and keeps noticedAt and seenAt;
 * Aim needs these times to decide when to turn and fire, and lets Handle press the weapon's keys.
 */
namespace Game;

/// <summary>
/// Plays through the waves of a haunted night as a person would, to find out how hard it is. The player needs time to see and to turn,
/// misses, backs away, reloads late, and picks up items between two waves.
/// </summary>
internal sealed class DirectedHoldOut
{
    private const float REACTION = 0.35f, SIGHT_ANGLE = 45, HEARS = 7, LOOKS_ROUND = 1.2f, LOST = 6, MUCH_NEARER = 4;
    private const float AIM_ERROR = 2.6f, ERROR_TIME = 0.4f, FASTEST_TURN = 220, SLOWEST_TURN = 20, CATCH_UP = 7, REACH = 25, BURST = 0.35f, MATE_ANGLE = 5;
    private const float BACKS_AWAY = 8, HOME = 16, TOO_FAR = 26, GIFT_TIME = 12, ENOUGH_HEALTH = 130, BANDAGE_TIME = 6;

    private readonly Dice dice = new(Dice.Game.Range(0, int.MaxValue));
    private readonly Actor player = ActorManager.instance.player!;
    private readonly SpookOpsMode night = (SpookOpsMode)GameModeBase.instance!;
    /// <summary>
    /// At 2 the aiming error, the reaction and the wait before looking round are halved, and
    /// turning is twice as fast.
    /// </summary>
    private readonly float skill;
    private Actor? target;
    /// <summary>
    /// With seenAt at 0 the player could count as lost at once and walk home before his first look.
    /// </summary>
    private float noticedAt, seenAt = Clock.Time, fireUntil, errorUntil, healedAt;
    private Vector2 error;

    private DirectedHoldOut(float skill) => this.skill = skill;

    /// <summary>"hold-out 600 2": plays until the player is dead, the night is won or 600 seconds are over, twice as skilled as most players.</summary>
    [Directed("hold-out")]
    private static IEnumerator<float> HoldOut(float seconds, float skill = 1) => new DirectedHoldOut(skill).Fight(Clock.Time + seconds);

    private static List<Actor> Foes => ActorManager.AliveActorsOnTeam(SpookOpsMode.SPOOKY_TEAM);
    private Vector3 Home => night.currentSpawnPoint!.Transform.Position;

    private IEnumerator<float> Fight(float end)
    {
        for (var wave = night.currentPhase; Clock.Time < end && !player.dead && !night.gameOver;)
        {
            // PrepareNextPhase raises currentPhase and spawns the pickup in one call, so one
            // search after the change is enough.
            var gift = wave != night.currentPhase ? Scenes.Find<WeaponPickup>() : null;
            wave = night.currentPhase;
            if (gift)
                for (var way = Go(gift.Transform.Position); Moves(way);)
                    yield return way.Current;
            if (Foes.Count > 0 && Clock.Time > seenAt + LOST)
                for (var way = Go(Home); Moves(way);)
                    yield return way.Current;
            Look();
            Aim();
            StepBack();
            yield return 0;
        }
        Release();
        yield return 0;
    }

    /// <summary>Picks the nearest skeleton that the player sees in front of him or hears behind him.</summary>
    private void Look()
    {
        var nearest = Foes.Where(foe => ActorManager.ActorsCanSeeEachOther(player, foe)
            && (Distance(foe) < HEARS || Angle(foe.CenterPosition() - player.Position()) < SIGHT_ANGLE)).MinBy(Distance);
        // A new target restarts the reaction time, so small differences must not cause a switch:
        // with the target at 12 m, a skeleton at 9 m is ignored and one at 7 m is taken.
        if (nearest != target && (!nearest || !target || target.dead || Distance(nearest) < Distance(target) - MUCH_NEARER))
            (target, noticedAt) = (nearest, Clock.Time);
        // Time without a target counts only while skeletons are alive, so a quiet night sends
        // nobody home.
        if (target || Foes.Count == 0)
            seenAt = Clock.Time;
    }

    private void Aim()
    {
        // The error stays for 0.24 to 0.56 s before it is drawn again, so the aim drifts off
        // instead of trembling on each pass.
        if (Clock.Time > errorUntil)
            (error, errorUntil) = (AIM_ERROR / skill * new Vector2(Bell(), Bell()), Clock.Time + ERROR_TIME * dice.Range(0.6f, 1.4f));
        if (target && Clock.Time > noticedAt + REACTION / skill)
        {
            var way = target.CenterPosition() - GameManager.GetPlayerCameraPosition();
            Turn(way, error);
            // The angle allowed for a shot shrinks with distance, 6° at 5 m, but not below 2.5°,
            // which is reached at 12 m. A comrade in the line of fire ends a burst at once.
            if (IsMateBefore(target))
                fireUntil = 0;
            else if (Distance(target) < REACH && Angle(way) < MathF.Max(2.5f, 30 / Distance(target)))
                fireUntil = Clock.Time + BURST;
        }
        else if (Clock.Time > seenAt + LOOKS_ROUND / skill)
        {
            // Foes cannot be empty here, because Look has just set seenAt to now if it was.
            Turn(Foes.MinBy(Distance)!.CenterPosition() - GameManager.GetPlayerCameraPosition(), Vector2.Zero);      // the player hears bones rattle there
        }
        if (player.activeWeapon is { IsAlive: true } weapon)
            Handle(weapon);
    }

    /// <summary>Chooses what to hold: bandages when no enemy is there, the second weapon only when the first has no rounds left.</summary>
    private void Handle(Weapon weapon)
    {
        // Changes every eighth of a second, which makes four key presses a second: true at 3.3 s
        // (26), false at 3.4 s (27).
        var taps = (int)(Clock.Time * 8) % 2 == 0;
        var slot = IsHealing() ? player.medipackSlot : player.weapons[0] is { IsAlive: true } first && (first.ammo > 0 || first.HasSpareAmmo()) ? 0 : 1;
        for (var other = 0; other < player.weapons.Length; other++)
            Press(KestinInput.KeyBinds.Weapon1 + other, taps && other == slot && weapon != player.weapons[slot]);
        // Fires only once the chosen slot is in hand. Bandages and weapons that are not automatic
        // need a new press each time, so they follow taps.
        Press(KestinInput.KeyBinds.Fire, weapon == player.weapons[slot] && (slot > 1 ? taps : target && Clock.Time < fireUntil && (weapon.configuration.auto || taps)));
        // With 12 of 30 rounds left he reloads only when no target is there; an empty weapon is
        // reloaded in any case.
        Press(KestinInput.KeyBinds.Reload, taps && (weapon.ammo == 0 || !target && weapon.ammo < weapon.configuration.ammo));
    }

    /// <summary>
    /// Also notes when health was last being restored, so it has to run on each pass, even during a
    /// fight.
    /// </summary>
    private bool IsHealing()
    {
        if (player.GetIsResupplyingHealth())
            healedAt = Clock.Time;
        return Foes.Count == 0 && player.hasMedipack && player.health < ENOUGH_HEALTH && Clock.Time > healedAt + BANDAGE_TIME
            && player.weapons[player.medipackSlot] is { IsAlive: true, ammo: > 0 };
    }

    /// <summary>Backs away from skeletons that come close, and returns to the middle when that leads too far.</summary>
    private void StepBack()
    {
        var way = Vector3.Zero;
        foreach (var foe in Foes)
            if (Distance(foe) < BACKS_AWAY)
                way += (player.Position() - foe.Position()).ToGround().Normalized();
        var homeward = (Home - player.Position()).ToGround();
        // Each close skeleton pushes with a length of 1. If three push straight outward, he still
        // drifts out at 20 m (3 against 2), but turns back at 27 m (3 against 20).
        if (homeward.Length() > HOME)
            way += (homeward.Length() > TOO_FAR ? 20 : 2) * homeward.Normalized();
        Walk(way);
    }

    /// <summary>
    /// No iterator itself, so the keys are released and seenAt is renewed at the call, before the
    /// walk's first step.
    /// </summary>
    private IEnumerator<float> Go(Vector3 place)
    {
        Release();
        seenAt = Clock.Time;
        return DirectedWalk.Go(place.X, place.Z, GIFT_TIME);
    }

    /// <summary>
    /// C# forbids yield return in a try block with a catch, so the step is taken here and the
    /// caller yields.
    /// </summary>
    private static bool Moves(IEnumerator<float> way)
    {
        try
        {
            return way.MoveNext();
        }
        catch (TimeoutException)
        {
            return false;       // not reachable: go on without it
        }
    }

    /// <summary>
    /// The nearer the comrade, the wider the angle that blocks a shot: 25° at 2 m, 9° at 10 m.
    /// </summary>
    private bool IsMateBefore(Actor foe) => ActorManager.AliveActorsOnTeam(SpookOpsMode.PLAYER_TEAM).Exists(mate =>
        mate != player && Distance(mate) < Distance(foe) + 1 && Angle(mate.CenterPosition() - player.CenterPosition()) < MATE_ANGLE + 40 / Distance(mate));

    private float Distance(Actor foe) => Vector3.Distance(foe.Position(), player.Position());
    /// <summary>
    /// Rounding can bring the product slightly above 1, for which Acos gives NaN.
    /// </summary>
    private float Angle(Vector3 way) => MathF.Acos(Math.Clamp(Vector3.Dot(way.Normalized(), player.controller.FacingDirection().Normalized()), -1, 1)) * Maths.RadiansToDegrees;
    private float Bell() => dice.Range(-1f, 1) + dice.Range(-1f, 1) + dice.Range(-1f, 1);

    private void Turn(Vector3 wanted, Vector2 beside)
    {
        var (now, then) = (Maths.Look(player.controller.FacingDirection()).ToAngles(), Maths.Look(wanted).ToAngles());
        var turn = new Vector2(Maths.WrapAngle(then.Y + beside.X - now.Y), Maths.WrapAngle(now.X - then.X + beside.Y));
        // Turns fast at first and slows down near the goal: 10° away gives 70° a second, 60° away
        // the limit of 220, both before skill. A turn shorter than the step is made whole, so it
        // does not overshoot.
        var step = Math.Clamp(CATCH_UP * turn.Length(), SLOWEST_TURN, FASTEST_TURN) * skill * Clock.FrameTime;
        if (turn.Length() > step)
            turn *= step / turn.Length();
        // Dividing by the sensitivity turns degrees into pixels, so the player's mouse setting
        // does not change the speed.
        Input.Push(InputEvent.Move(Input.MousePosition, turn / (Input.UnitsPerPixel * FpsActorController.instance!.mouseSensitivity)));
    }

    private void Release()
    {
        Press(KestinInput.KeyBinds.Fire, false);
        Walk(Vector3.Zero);
    }

    private void Walk(Vector3 way)
    {
        var ahead = player.controller.FacingDirection();
        Press(KestinInput.KeyBinds.Vertical, Vector3.Dot(way, ahead.ToGround().Normalized()));
        Press(KestinInput.KeyBinds.Horizontal, Vector3.Dot(way, Vector3.Cross(ahead, Vector3.UnitY).ToGround().Normalized()));
    }

    /// <summary>
    /// Releases the opposite key too, and both between -0.4 and 0.4. A way of length 1 at 45° gives
    /// 0.71 on both axes and thus a diagonal walk; at 20° only the forward key is pressed.
    /// </summary>
    private static void Press(KestinInput.KeyBinds action, float side)
    {
        const float enough = 0.4f;
        var keys = KestinInput.GetInput(action);
        Press(keys.posKeyCode, side > enough);
        Press(keys.negKeyCode, side < -enough);
    }

    private static void Press(KestinInput.KeyBinds action, bool down) => Press(DirectedWalk.KeyOf(action), down);
    private static void Press(KeyCode key, bool down) => Input.Push(down ? InputEvent.Down(key) : InputEvent.Up(key));
}
