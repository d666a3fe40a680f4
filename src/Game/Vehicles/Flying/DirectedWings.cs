namespace Game;

/// <summary>Commands with which a Director script makes the player fly as a practised person would, with keys alone.</summary>
internal static class DirectedWings
{
    private const float MOST_TILT = 18, TILT_PER_SPEED = 3, NEAR = 15, THERE = 8, FASTEST = 18, GENTLE = 1.2f;
    /// <summary>
    /// The pitch in degrees, nose up, at which a helicopter hovers in one place although its rotor also pulls ahead a little; and the
    /// throttle for hovering.
    /// </summary>
    private const float TRIM = 2.9f, HOVER_THROTTLE = 0.1f;

    private static readonly KestinInput.KeyBinds[] axes = [KestinInput.KeyBinds.HeliYaw, KestinInput.KeyBinds.HeliThrottle, KestinInput.KeyBinds.HeliRoll, KestinInput.KeyBinds.HeliPitch];

    /// <summary>"soar 62 -140 60": the player flies his helicopter to this place, 60 m above the sea.</summary>
    [Directed("soar")]
    private static IEnumerator<float> Soar(float x, float z, float height, float seconds = 60) => Fly(new Vector3(x, height, z), seconds, lands: false);

    /// <summary>"touchdown 84 -136": the player lands his helicopter at this place.</summary>
    [Directed("touchdown")]
    private static IEnumerator<float> TouchDown(float x, float z, float seconds = 60) => Fly(new Vector3(x, DirectedPlayer.GroundAt(x, z), z), seconds, lands: true);

    /// <summary>"level 30": for 30 seconds the player keeps his plane at its height with level wings.</summary>
    [Directed("level")]
    private static IEnumerator<float> KeepLevel(float seconds)
    {
        if (ActorManager.instance.player!.seat is not { IsAlive: true, vehicle: Plane { IsAlive: true } plane })
            throw new InvalidOperationException("the player flies no plane");
        var due = Vector4.Zero;
        for (var end = Clock.Time + seconds; Clock.Time < end && !plane.dead;)
        {
            var spin = plane.LocalAngularVelocity();
            Press(ref due, new Vector4(0, 1, 0.05f * Maths.WrapAngle(plane.Transform.Angles.Z) + spin.Z, 0.06f * plane.Velocity().Y - 1.5f * spin.X));
            yield return 0;
        }
        LetGo();
        yield return 0;
    }

    private static IEnumerator<float> Fly(Vector3 goal, float seconds, bool lands)
    {
        if (ActorManager.instance.player!.seat is not { IsAlive: true, vehicle: Helicopter { IsAlive: true } helicopter })
            throw new InvalidOperationException("the player flies no helicopter");
        var due = Vector4.Zero;
        for (var end = Clock.Time + seconds; !IsThere(helicopter, goal, lands);)
        {
            if (Clock.Time > end || helicopter.dead)
                throw new TimeoutException($"he has come to {helicopter.Transform.Position}");
            Press(ref due, Wanted(helicopter, goal, lands));
            yield return 0;
        }
        LetGo();
        yield return 0;
    }

    /// <summary>Taps keys so often that on average they have the wanted effect, because a key can only be up or down.</summary>
    private static void Press(ref Vector4 due, Vector4 wanted)
    {
        due += Vehicle.Clamp4(wanted);
        for (var axis = 0; axis < 4; axis++)
            due[axis] -= Tap(axis, due[axis]);
    }

    private static void LetGo()
    {
        for (var axis = 0; axis < 4; axis++)
            Tap(axis, 0);
    }

    private static bool IsThere(Helicopter helicopter, Vector3 goal, bool lands)
    {
        var way = goal - helicopter.Transform.Position;
        return lands ? helicopter.altitude < 1.5f && helicopter.IsStill() && way.Length() < NEAR : way.Length() < THERE;
    }

    /// <summary>The controls that bring the helicopter to its goal: yaw, throttle, roll and pitch, positive to the right and nose down.</summary>
    private static Vector4 Wanted(Helicopter helicopter, Vector3 goal, bool lands)
    {
        var place = helicopter.Transform;
        var (angles, spin, velocity, way) = (place.Angles, helicopter.LocalAngularVelocity(), helicopter.Velocity(), (goal - place.Position).ToGround());
        var speed = way * 0.35f;
        if (speed.Length() > FASTEST)
            speed = speed.Normalized() * FASTEST;
        var missing = speed - velocity.ToGround();
        var (ahead, aside) = (Tilt(place.Forward) - TRIM, Tilt(place.Right));
        var turn = way.Length() < NEAR ? 0 : Maths.WrapAngle(Maths.Look(way).ToAngles().Y - angles.Y);
        // Goes down only over the goal itself, and slowly at the end.
        var above = place.Position.Y - goal.Y;
        var climb = !lands ? Math.Clamp(-above * 0.5f, -4, 6) : way.Length() > GENTLE ? Math.Clamp(12 - above, -4, 4) : -Math.Clamp(above * 0.4f, 1, 4);
        var isDown = lands && above < 0.3f && way.Length() < GENTLE;
        return new Vector4(
            0.05f * turn - spin.Y,
            isDown ? -1 : HOVER_THROTTLE + 0.35f * (climb - velocity.Y),
            0.12f * (aside + Maths.WrapAngle(angles.Z)) + 1.2f * spin.Z,
            0.12f * (ahead - Maths.WrapAngle(angles.X)) - 1.2f * spin.X);

        float Tilt(Vector3 direction) => Math.Clamp(TILT_PER_SPEED * Vector3.Dot(missing, direction.ToGround().Normalized()), -MOST_TILT, MOST_TILT);
    }

    /// <summary>Presses or releases the keys of one axis. Returns what they do in this frame: −1, 0 or 1.</summary>
    private static int Tap(int axis, float due)
    {
        var pressed = due >= 0.5f ? 1 : due <= -0.5f ? -1 : 0;
        // The key bindings count left as positive.
        var bound = axes[axis] is KestinInput.KeyBinds.HeliYaw or KestinInput.KeyBinds.HeliRoll ? -pressed : pressed;
        var binding = KestinInput.GetInput(axes[axis]);
        DirectedDriving.Hold(binding.posKeyCode, bound > 0);
        DirectedDriving.Hold(binding.negKeyCode, bound < 0);
        return pressed;
    }
}
