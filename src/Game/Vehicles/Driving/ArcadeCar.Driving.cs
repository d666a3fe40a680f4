namespace Game;

/// <summary>How a car is driven: throttle, brakes, steering and the two gears.</summary>
public partial class ArcadeCar
{
    private const float ROLLING_SPEED = 0.1f, IDLE_INPUT = 0.05f, BRAKE_SOUND_CHANGE = 2;

    public enum ReverseTurnType { ReverseSpeed, ReverseThrottle, Never }

    /// <summary>How hard the car turns when steered: the first value counts for each metre per second of speed, the second is added to that.</summary>
    public float speedTurnTorque = 0.3f, baseTurnTorque = 3;
    /// <summary>Whether the car can turn on the spot, like a tank.</summary>
    public bool tankTurning;
    /// <summary>When steering is reversed: in reverse gear, whenever the throttle points backwards, or never.</summary>
    public ReverseTurnType reverseTurnType;
    /// <summary>Whether the car drifts when it brakes at <see cref="brakeDriftMinSpeed"/> metres per second or more.</summary>
    public bool driftByBrake = true;
    public float brakeDriftMinSpeed = 5;
    /// <summary>Kept for old templates, without effect.</summary>
    public bool driftByAcceleration;
    /// <summary>Kept for old templates, without effect.</summary>
    public float brakeAccelerationTriggerSpeed = 0.5f;

    [State] public bool inReverseGear;
    /// <summary>Whether the driver steers or uses the throttle.</summary>
    [State] public bool IsMove;
    private float suspensionVolume;
    private TimedAction changeGearAction = new(0.5f), changeToReverseTimeoutAction = new(0.2f);

    /// <summary>Whether the car can reach a place in one curve. It cannot if the place lies too near on one side.</summary>
    public bool CanTurnTowards(Vector3 offset)
    {
        if (tankTurning)
            return true;
        var distance = offset.Length();
        return distance < CAN_TURN_DISTANCE || distance > 3 * Vector3.Cross(offset / distance, Transform.Forward).Length() + 1;
    }

    public bool IsChangingGears() => !changeGearAction.TrueDone();

    public void ChangeGear(bool forward)
    {
        inReverseGear = !forward;
        changeGearAction.Start();
        if (forward)
            engine.PlayShiftForward();
        else
            engine.PlayShiftReverse();
    }

    private void Operate(Rigidbody body, bool canDrive)
    {
        if (Driver() is not { IsAlive: true } driver)
        {
            applyBrakes = ramExitAction.TrueDone();
            return;
        }
        if (canDrive)
            UpdateDriving(body, driver.controller);
        else
            FreeItself(body, driver.controller.CarInput(), standsOnWheels: false);
        UpdateEngine();
    }

    private void UpdateDriving(Rigidbody body, ActorController driver)
    {
        var input = Clamp2(driver.CarInput());
        driverInput = new Vector4(input, 0, 0);
        IsMove = input != Vector2.Zero;
        var (steering, throttle, speed) = (input.X, input.Y, cachedLocalVelocity.Z);
        applyBrakes = driver.ForceStopVehicle() || WantsToBrake(steering, throttle, speed);
        SoundBrakes(MathF.Abs(speed));
        if (driftByBrake && applyBrakes && speed > brakeDriftMinSpeed)
            driftAction.StartLifetime(driftDuration);
        if (!IsChangingGears())
            body.AddForceAtPosition(Transform.Forward * (Drive(throttle, speed) * Grip()), PointBelowCenter(accelerationTipAmount));
        body.AddRelativeTorque(new Vector3(0, steering * TurnTorque(throttle, speed), 0));
    }

    private bool WantsToBrake(float steering, float throttle, float speed) => MathF.Abs(speed) > FORCE_STOP_FORWARD_SPEED
        ? throttle >= 0 != speed >= 0
        : MathF.Abs(throttle) < IDLE_INPUT && !(tankTurning && MathF.Abs(steering) >= IDLE_INPUT);

    /// <summary>
    /// Changes gears when the driver wants to go in the opposite direction. Returns how hard the engine pushes the car ahead; negative pushes
    /// it back.
    /// </summary>
    private float Drive(float throttle, float speed)
    {
        if (inReverseGear && throttle > 0 && speed > -ROLLING_SPEED)
            ChangeGear(forward: true);
        var push = throttle * (throttle > 0 ? acceleration : reverseAcceleration + UphillHelp());
        if (inReverseGear || throttle >= 0 || speed >= ROLLING_SPEED)
        {
            changeToReverseTimeoutAction.Start();
            return push;
        }
        if (changeToReverseTimeoutAction.TrueDone())
            ChangeGear(forward: false);
        return speed < 0 ? 0 : push;
    }

    /// <summary>
    /// Makes the weak reverse gear stronger on slopes, so that it climbs what the forward gear climbs: a car that has rolled into a hollow can
    /// back out of it.
    /// </summary>
    private float UphillHelp() => inReverseGear ? Math.Clamp(Transform.Forward.Y * Physics.Gravity.Y, 0, MathF.Max(acceleration - reverseAcceleration, 0)) : 0;

    private float TurnTorque(float throttle, float speed)
    {
        var torque = MathF.Min(MathF.Abs(speed), topSpeed) * speedTurnTorque;
        if (!tankTurning)
            torque += MathF.Min(MathF.Abs(2 * speed), 1) * baseTurnTorque;
        else if (!IsChangingGears())
            torque += baseTurnTorque;
        var isReversed = reverseTurnType switch
        {
            ReverseTurnType.ReverseSpeed => inReverseGear,
            ReverseTurnType.ReverseThrottle => throttle < 0,
            _ => false,
        };
        return isReversed ? -torque : torque;
    }

    private void SoundBrakes(float speed)
    {
        if (!brakeSounds)
            return;
        var share = Math.Clamp(speed / topSpeed, 0, 1);
        if (brakeSounds.IsPlaying())
        {
            brakeSounds.MoveVolume(applyBrakes ? Math.Clamp(share + 0.3f, 0, 1) : 0, BRAKE_SOUND_CHANGE);
        }
        else if (applyBrakes && share > 0.5f)
        {
            brakeSounds.SetVolume(share);
            brakeSounds.PlayRandom();
        }
    }

    private void UpdateEngine()
    {
        var throttle = driverInput.Y;
        var (pitch, open) = (0.5f, 0f);
        if (!IsChangingGears())
        {
            if (!inReverseGear && throttle > 0.1f)
                (pitch, open) = (throttle * 0.6f + 0.5f, throttle);
            else if (inReverseGear && throttle < 0.1f)
                (pitch, open) = (MathF.Abs(throttle) * 0.2f + 0.5f, throttle * 0.8f);
        }
        if (!highSuspensionLoadCooldown.TrueDone())
            pitch = Maths.Lerp(MathF.Max(pitch - 0.3f, 0.5f), pitch, highSuspensionLoadCooldown.Ratio());
        (engine.targetPitch, engine.targetThrottle) = (pitch, open);
    }

    private void PlayHighSuspensionLoadSound(float volume)
    {
        if (!suspensionShiftSounds)
            return;
        if (highSuspensionLoadCooldown.TrueDone())
        {
            highSuspensionLoadCooldown.Start();
            suspensionVolume = volume;
            suspensionShiftSounds.SetVolume(volume);
            suspensionShiftSounds.PlayRandom();
        }
        else if (volume > suspensionVolume)
        {
            suspensionVolume = volume;
            suspensionShiftSounds.SetVolume(volume);
        }
    }
}
