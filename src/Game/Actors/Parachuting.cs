namespace Game;

/// <summary>The soldier's parachute: when he can open it, how he steers it, and how it swings above him.</summary>
internal sealed class Parachuting(Actor soldier)
{
    private const float PARACHUTE_FALL_SPEED = 13, PARACHUTE_MOVE_SPEED = 7, PARACHUTE_ACCELERATION = 10;

    public bool parachuteDeployed;
    private Vector3 parachuteVelocity;
    /// <summary>The time during which a bot who was hit hard cannot open his parachute.</summary>
    public TimedAction parachuteDeployStunAction = new(4);
    private TimedAction parachuteDeployAction = new(1), canUseParachuteAction = new(1);

    public void Forget()
    {
        parachuteDeployAction.Stop();
        parachuteDeployStunAction.Stop();
    }

    /// <summary>
    /// Whether the soldier can open his parachute. He must have been in the air for some time. Bots open it only while they tumble through the air,
    /// not while they roll down a slope.
    /// </summary>
    public bool CanDeploy() => soldier.canDeployParachute && !parachuteDeployed && !soldier.seat
        && (!soldier.aiControlled || soldier.fallenOver && parachuteDeployStunAction.TrueDone()) && canUseParachuteAction.Done()
        && !(soldier.fallenOver && soldier.FindGround(soldier.Position(), out _));

    /// <summary>
    /// Restarts the time that the soldier must spend in the air before he can open his parachute. Called as long as he is not in the air.
    /// </summary>
    public void ResetCountdown()
    {
        if (soldier.aiControlled)
            canUseParachuteAction.lifetime = Dice.Game.Range(1f, 2f);
        canUseParachuteAction.Start();
    }

    public void Deploy()
    {
        if (parachuteDeployed || soldier.dead)
            return;
        soldier.climbing.CancelClimbObstacle();
        parachuteVelocity = soldier.Velocity();
        if (soldier.parachuteAnimation)
            soldier.parachuteAnimation.Play();
        Show(soldier.isRendered);
        parachuteDeployed = true;
        soldier.Wake();
        parachuteDeployAction.Start();
        soldier.Hear("sounds/body/parachute-open");
        if (soldier.parachuteSound)
            soldier.parachuteSound.Play();
        soldier.animator.SetBool("parachute", true);
        soldier.ForceStance(Actor.Stance.Stand);
        soldier.controller.DisableMovement();
    }

    public void Cut()
    {
        if (!parachuteDeployed)
            return;
        Show(false);
        parachuteDeployed = false;
        if (soldier.parachuteSound)
            soldier.parachuteSound.Stop();
        soldier.animator.SetBool("parachute", false);
        soldier.controller.EnableMovement();
        soldier.controller.OnCancelParachute();
    }

    public void Show(bool shown)
    {
        if (soldier.parachuteRenderer)
            soldier.parachuteRenderer.Enabled = shown;
    }

    /// <summary>Makes a tumbling soldier hang upright as soon as his parachute is open.</summary>
    public void Catch()
    {
        if (parachuteDeployed && soldier.fallenOver && parachuteDeployAction.Done())
            soldier.InstantGetUpAtPosition(soldier.ragdoll.Position());
    }

    /// <summary>Pulls up the head of a soldier who tumbles below his parachute. The pull is stronger the faster he falls.</summary>
    public void SlowTumble()
    {
        if (parachuteDeployed)
            soldier.headRigidbody.AddForce(Physics.Gravity * soldier.hipRigidbody.Velocity.Y);
    }

    /// <summary>
    /// How fast a soldier sinks with an open parachute, in metres per second. It is slower where gravity is low, so that a parachute never makes
    /// him fall faster.
    /// </summary>
    private static float FallSpeed => PARACHUTE_FALL_SPEED * MathF.Sqrt(Math.Clamp(Physics.Gravity.Y / GameManager.earthGravity.Y, 0.1f, 1));

    public void Steer()
    {
        var controller = soldier.controller;
        var steering = controller.ParachuteInput();
        var way = new Vector3(steering.X, 0, steering.Y);
        if (soldier.aiControlled)
        {
            way = way.Normalized();
        }
        else
        {
            var ahead = controller.FacingDirection().ToGround().Normalized();
            way = steering.Y * ahead + steering.X * new Vector3(ahead.Z, 0, -ahead.X);
        }
        var target = PARACHUTE_MOVE_SPEED * way - FallSpeed * Vector3.UnitY;
        parachuteVelocity = Maths.MoveTowards(parachuteVelocity, target, PARACHUTE_ACCELERATION * Clock.FrameTime);
        var step = parachuteVelocity * Clock.FrameTime;
        if (soldier.aiControlled)
        {
            Sink(step);
            return;
        }
        controller.Move(step);
        if (controller.OnGround())
        {
            Cut();
            ResetCountdown();       // otherwise a key that is still held would open the parachute again on the ground
        }
    }

    private void Sink(Vector3 step)
    {
        var body = soldier.Transform;
        if (soldier.FindGround(body.Position, out var ground) && ground.Point.Y >= body.Position.Y + step.Y)
        {
            // Also lifts out feet that got into the ground, where the sweep below would find nothing.
            body.Position = ground.Point;
            Cut();
        }
        else if (Physics.SphereCast(new Ray(body.Position, step), Actor.PROJECT_TO_GROUND_SPHERECAST_RADIUS, out _, step.Length(), Actor.PROJECT_TO_GROUND_MASK))
        {
            Cut();
        }
        else
        {
            body.Position += step;
        }
    }

    /// <summary>Makes the parachute lean against the wind and sway a little.</summary>
    public void Swing()
    {
        if (!soldier.parachuteParent)
            return;
        var (canopy, wind, number) = (soldier.parachuteParent, parachuteVelocity.Normalized(), soldier.InstanceId);
        var up = new Vector3(
            Noise.At(number, Clock.Time * 0.33f) - 0.5f - 0.5f * wind.X,
            1 - 0.5f * wind.Y,
            Noise.At(Clock.Time * 0.37f, number) - 0.5f - 0.5f * wind.Z);
        canopy.LocalScale = new Vector3(MathF.Sqrt(parachuteDeployAction.Ratio()));
        canopy.SetPlace(soldier.ragdoll.HumanBoneTransformAnimated(HumanBone.Head).Position, SMath.LookRotationRespectUp(Vector3.UnitZ, up));
    }
}
