/*
 * Flies a soldier under an open canopy. DeployParachute takes over his current velocity and
 * switches off the controller's own movement; ControlParachute then bends that velocity towards
 * the steered descent and moves him, until ground or an obstacle makes it call CutParachutes,
 * which gives movement back. parachuteDeployed guards both ends, so a repeated call changes
 * nothing. SwingParachute only places and scales the canopy, from the same velocity.
 */
namespace Game;

public partial class Actor
{
    private const float PARACHUTE_FALL_SPEED = 13, PARACHUTE_MOVE_SPEED = 7, PARACHUTE_ACCELERATION = 10;

    /// <summary>Turns with the canopy, which hangs on it.</summary>
    public Transform? parachuteParent;
    public SimpleClipPlayer? parachuteAnimation;
    public Renderer? parachuteRenderer;
    [State] public bool parachuteDeployed;
    public bool canDeployParachute = true;
    private Vector3 parachuteVelocity;
    private TimedAction parachuteDeployAction = new(1), parachuteDeployStunAction = new(4), canUseParachuteAction = new(1);

    /// <summary>Only some time in the air makes it of use; bots open it only while they tumble, but not down a slope.</summary>
    public bool CanDeployParachute() => canDeployParachute && !parachuteDeployed && !seat
        && (!aiControlled || fallenOver && parachuteDeployStunAction.TrueDone()) && canUseParachuteAction.Done()
        && !(fallenOver && FindGround(Position(), out _));

    /// <summary>
    /// Bots draw a new wait between 1 and 2 each time, so those who start falling together do not
    /// all open at once.
    /// </summary>
    private void ResetParachuteCountdown()
    {
        if (aiControlled)
            canUseParachuteAction.lifetime = Dice.Game.Range(1f, 2f);
        canUseParachuteAction.Start();
    }

    public void DeployParachute()
    {
        if (parachuteDeployed)
            return;
        climbObstacleAction.Stop();
        // The fall is braked from the speed he already has: at 33 downwards, an acceleration of 10
        // needs 2 seconds to reach 13.
        parachuteVelocity = Velocity();
        if (parachuteAnimation)
            parachuteAnimation.Play();
        ShowParachute(isRendered);
        // From here UpdateMovement no longer moves him through Go, and UpdateStance wants him
        // upright.
        parachuteDeployed = WantsPhysicsSteps = WantsLateFrames = true;
        parachuteDeployAction.Start();
        Hear("sounds/body/parachute-open");
        if (parachuteSound)
            parachuteSound.Play();
        animator.SetBool("parachute", true);
        ForceStance(Stance.Stand);
        controller.DisableMovement();
    }

    public void CutParachutes()
    {
        // Spawning and dying call this unconditionally, so without a canopy it must not touch the
        // controller.
        if (!parachuteDeployed)
            return;
        ShowParachute(false);
        parachuteDeployed = false;
        if (parachuteSound)
            parachuteSound.Stop();
        animator.SetBool("parachute", false);
        controller.EnableMovement();
        controller.OnCancelParachute();
    }

    private void ShowParachute(bool shown)
    {
        if (parachuteRenderer)
            parachuteRenderer.Enabled = shown;
    }

    private void ControlParachute()
    {
        var steering = controller.ParachuteInput();
        var way = new Vector3(steering.X, 0, steering.Y);
        if (aiControlled)
        {
            // A bot steers along the world's axes, and at full speed however small his input.
            way = way.Normalized();
        }
        else
        {
            var ahead = controller.FacingDirection().ToGround().Normalized();
            // The player steers relative to his view, and half input gives half speed. The second
            // vector is a quarter turn of the first: ahead (0, 0, 1) gives (1, 0, 0).
            way = steering.Y * ahead + steering.X * new Vector3(ahead.Z, 0, -ahead.X);
        }
        var target = PARACHUTE_MOVE_SPEED * way - PARACHUTE_FALL_SPEED * Vector3.UnitY;
        parachuteVelocity = Maths.MoveTowards(parachuteVelocity, target, PARACHUTE_ACCELERATION * Clock.FrameTime);
        var step = parachuteVelocity * Clock.FrameTime;
        if (!aiControlled)
        {
            controller.Move(step);
            if (controller.OnGround())
            {
                CutParachutes();
                ResetParachuteCountdown();      // or a key still held opens it again where he stands
            }
        }
        else if (FindGround(Transform.Position, out var ground) && ground.Point.Y >= Transform.Position.Y + step.Y)
        {
            // Also for feet that came to be in the ground, where a sweep would meet nothing.
            Transform.Position = ground.Point;
            // With feet at 10, a step of -0.2 and ground at 9.9, he lands at 9.9.
            CutParachutes();
        }
        else if (Physics.SphereCast(new Ray(Transform.Position, step), PROJECT_TO_GROUND_SPHERECAST_RADIUS, out _, step.Length(), PROJECT_TO_GROUND_MASK))
        {
            // Something blocks the way, so the step is not taken.
            CutParachutes();
        }
        else
        {
            Transform.Position += step;
        }
    }

    /// <summary>The canopy leans against the wind and sways a little.</summary>
    private void SwingParachute()
    {
        if (!parachuteParent)
            return;
        var wind = parachuteVelocity.Normalized();
        // Gliding at (7, -13, 0) gives a wind of about (0.47, -0.88, 0), which tilts the top by
        // -0.24 along X.
        var up = new Vector3(
            Noise.At(InstanceId, Clock.Time * 0.33f) - 0.5f - 0.5f * wind.X,
            1 - 0.5f * wind.Y,
            Noise.At(Clock.Time * 0.37f, InstanceId) - 0.5f - 0.5f * wind.Z);
        // The root opens the canopy quickly at first: half its size after a quarter of the time.
        parachuteParent.LocalScale = new Vector3(MathF.Sqrt(parachuteDeployAction.Ratio()));
        parachuteParent.SetPlace(ragdoll.HumanBoneTransformAnimated(HumanBone.Head).Position, SMath.LookRotationRespectUp(Vector3.UnitZ, up));
    }
}
