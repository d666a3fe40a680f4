/*
 * Works out where the shoulders are in each physics step. MoveShoulder adds up the sway of walking
 * or crawling, the two springs and the weapon snap, and OnPhysicsStep keeps its result in shown.
 * Sway chooses between Crawl and Walk, which share walkOffsetMagnitude so that one fades while the
 * other is in use. FollowBody compares the probe with its last place and angles, so RememberBody
 * has to renew these after a jump.
 */
namespace Game;

/// <summary>How the player's weapon moves with his body.</summary>
public sealed partial class PlayerFpParent
{
    private const float WALK_OFFSET_MAGNITUDE_AIMING = 0.003f, WALK_OFFSET_MAGNITUDE = 0.04f;
    private const float WALK_OFFSET_MAGNITUDE_CHANGE_SPEED = 0.06f, JUMP_OFFSET_MAGNITUDE_CHANGE_SPEED_FALLING = 0.24f;
    private const float PRONE_OFFSET_MAGNITUDE_CHANGE_SPEED = 2.5f, PRONE_MAGNITUDE = 0.05f, PRONE_MAGNITUDE_ROTATION = 20;

    /// <summary>
    /// A countdown that starts again whenever the player aims, fires, reloads or is not prone. Only when it has run out does the weapon move
    /// with his crawling.
    /// </summary>
    public TimedAction proneCrawlAction = new(0.5f);
    private readonly MeanFilterVector3 smoothInputFilter = new(16);
    private float walkOffsetMagnitude, proneCrawlAmount, fovBefore;
    private Vector3 lastPosition, lastRotation;
    /// <summary>
    /// The results of the last two physics steps. OnLateFrame carries their difference on by the
    /// part of a step that has passed since.
    /// </summary>
    private (Vector3 Place, Vector3 Angles) shown, shownBefore;

    /// <summary>Must be called after the body was put somewhere else, so that this does not count as a movement.</summary>
    public void RememberBody()
    {
        (lastPosition, lastRotation) = (movementProbe.Position, movementProbe.Angles);
        // With both equal there is no difference to carry on, so the weapon does not shoot past
        // its place in the next frames.
        shown = shownBefore = (shoulderParentOrigin, Vector3.Zero);
    }

    private (Vector3, Vector3) MoveShoulder()
    {
        var (place, angles) = Sway();
        positionSpring.Update();
        rotationSpring.Update();
        var snap = WeaponSnap();
        place += shoulderParentOrigin + positionSpring.position - new Vector3(0, 0.7f * snap, 0);
        angles += rotationSpring.position - new Vector3(140 * snap, 0, 0);
        // Comes after the springs were read, so the lag shows from the next step on, when Update
        // has also brought it back within the springs' boxes.
        FollowBody();
        return (place, angles);
    }

    private (Vector3 Place, Vector3 Angles) Sway()
    {
        var phase = fpsController.StepCycle() * MathF.PI;
        var input = smoothInputFilter.Tick(new Vector3(KestinInput.GetAxis(KestinInput.KeyBinds.Horizontal), 0, KestinInput.GetAxis(KestinInput.KeyBinds.Vertical)));
        var crawl = proneCrawlAction.TrueDone() ? MathF.Min(input.Length(), 1) : 0;
        // Grows with the square of the speed up to about 7.7, the root of 60. At speed 5 without
        // aiming it is 0.04 × 25 / 60 ≈ 0.017.
        var walk = actor.IsSeated() ? 0 : (aiming ? WALK_OFFSET_MAGNITUDE_AIMING : WALK_OFFSET_MAGNITUDE) * MathF.Min(actor.Velocity().LengthSquared() / 60, 1);
        if (actor.activeWeapon is { IsAlive: true } weapon)
        {
            walk *= actor.controller.IsSprinting() ? weapon.sprintBobMultiplier : weapon.walkBobMultiplier;
            crawl *= weapon.proneBobMultiplier;
        }
        proneCrawlAmount = Maths.MoveTowards(proneCrawlAmount, crawl, PRONE_OFFSET_MAGNITUDE_CHANGE_SPEED * Clock.FrameTime);
        // Walking takes over only when the crawl has faded to zero, which takes up to 0.4 seconds
        // at 2.5 per second.
        return proneCrawlAmount > 0 ? Crawl(phase, input) : Walk(phase, walk);
    }

    private (Vector3, Vector3) Crawl(float phase, Vector3 input)
    {
        walkOffsetMagnitude = Maths.MoveTowards(walkOffsetMagnitude, 0, WALK_OFFSET_MAGNITUDE_CHANGE_SPEED * Clock.FrameTime);
        var (s, c) = MathF.SinCos(2 * phase);
        var k = Maths.SmoothStep(0, 1, proneCrawlAmount);
        // One unit of StepCycle is a full swing. With k = 1 the yaw goes from 0 to −40 and back,
        // and the weapon moves furthest along the input, by 1.5 × 0.05 = 0.075, a quarter and
        // three quarters of the way through.
        return (k * new Vector3((c - 1.5f * s * s * input.X) * PRONE_MAGNITUDE, 0.002f * ViewPitch - 0.13f, 1.5f * s * s * input.Z * PRONE_MAGNITUDE),
            k * new Vector3(-0.7f * ViewPitch, (c - 1) * PRONE_MAGNITUDE_ROTATION, 0));
    }

    private (Vector3, Vector3) Walk(float phase, float target)
    {
        if (fpsController.OnGround())
        {
            walkOffsetMagnitude = Maths.MoveTowards(walkOffsetMagnitude, target, WALK_OFFSET_MAGNITUDE_CHANGE_SPEED * Clock.FrameTime);
        }
        else
        {
            // Fades four times as fast as on the ground: 0.04 is gone after a sixth of a second.
            walkOffsetMagnitude = Maths.MoveTowards(walkOffsetMagnitude, 0, JUMP_OFFSET_MAGNITUDE_CHANGE_SPEED_FALLING * Clock.FrameTime);
            if (fpsController.Velocity().Y < -2 && !aiming)
                rotationSpring.AddVelocity(new Vector3(-3, MathF.Sin(6 * Clock.Time), 0));
        }
        // The sideways swing takes two units of StepCycle, the one up and down only one, so the
        // weapon draws a lying eight.
        return (walkOffsetMagnitude * new Vector3(MathF.Cos(phase), 0.7f * MathF.Sin(2 * phase), 0), Vector3.Zero);
    }

    /// <summary>Makes the weapon lag behind the eyes when they turn or rise, because it is heavy.</summary>
    private void FollowBody()
    {
        var (position, rotation) = (movementProbe.Position, movementProbe.Angles);
        var rise = fpCameraParent.ToLocalDirection(position - lastPosition).Y;
        // Without wrapping, a turn from 359° to 1° would count as −358° instead of 2°.
        var (pitch, yaw) = (Maths.WrapAngle(rotation.X - lastRotation.X), Maths.WrapAngle(rotation.Y - lastRotation.Y));
        (lastPosition, lastRotation) = (position, rotation);
        // Changes the offset itself, not the velocity, so the lag is there at once and the spring
        // then pulls it back. A yaw of 10° turns the weapon by −1°.
        rotationSpring.position += new Vector3(5 * rise - 0.1f * pitch, -0.1f * yaw, 0);
        positionSpring.position += new Vector3(-0.0001f * yaw, 0.0001f * pitch, 0);
    }
}
