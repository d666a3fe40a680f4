using static Game.KestinInput;

namespace Game;

/// <summary>
/// Turns the player's keys, mouse or thumb into the controls of what he drives or flies. Vehicles get positive values for right, more
/// throttle and nose down, but the key bindings count left as positive. Only this class deals with the difference.
/// </summary>
internal sealed class DrivingHands(FpsActorController player)
{
    private const float STICK_PER_UNIT = 0.4f, STICK_REACH = 4, STICK_RETURN_SECONDS = 0.5f;

    /// <summary>Whether the helicopter levels itself and keeps its height.</summary>
    public bool isAutoHovering;
    /// <summary>How far the mouse has pushed an imaginary control stick, which comes back to its middle by itself.</summary>
    private Vector2 stick;

    /// <summary>The input for cars and boats: steering, positive to the right, and throttle.</summary>
    public static Vector2 Drive() => GameManager.gameOver ? default
        : new(PlayerOperation.StickX - GetAxis(KeyBinds.CarSteer), PlayerOperation.StickY + GetAxis(KeyBinds.CarThrottle));

    /// <summary>The input for a helicopter: yaw, throttle, roll, pitch.</summary>
    public Vector4 FlyHelicopter(Vehicle? helicopter)
    {
        if (GameManager.gameOver)
            return new(0, 1, 0, 0);
        var input = Fly(OptionSlider.Id.HelicopterSensitivity);
        return isAutoHovering && helicopter ? 2 * input + Hover(helicopter) : input;
    }

    /// <summary>The input for a plane: yaw, throttle, roll, pitch.</summary>
    public Vector4 FlyPlane() => GameManager.gameOver ? new(0, 1, 0, 0.2f) : Fly(OptionSlider.Id.PlaneSensitivity);

    private Vector4 Fly(OptionSlider.Id sensitivity)
    {
        var scale = Options.GetScaledMouseSensitivity(sensitivity);
        return new(PlayerOperation.StickX - Read(KeyBinds.HeliYaw, scale), PlayerOperation.StickY + Read(KeyBinds.HeliThrottle, scale),
            scale * stick.X - Read(KeyBinds.HeliRoll, scale), scale * stick.Y + Read(KeyBinds.HeliPitch, scale));
    }

    private static float Read(KeyBinds action, float mouseScale) => GetAxis(action) * (GetInput(action).IsMouseAxis() ? mouseScale : 1);

    private static Vector4 Hover(Vehicle helicopter)
    {
        var angles = helicopter.Transform.Angles;
        var (pitch, roll) = (Maths.WrapAngle(angles.X), Maths.WrapAngle(angles.Z));
        var spin = helicopter.LocalAngularVelocity();
        return new(spin.Y * -2, helicopter.cachedLocalVelocity.Y * -0.3f + 0.05f, spin.Z * 20 + roll * 1.5f, pitch * -1.5f - spin.X * 20);
    }

    /// <summary>
    /// Reads the mouse or finger once a frame, before the vehicle's physics steps. It does not steer while the player aims or has a screen open.
    /// </summary>
    public void FollowHand()
    {
        if (!player.actor.IsSeated() || player.actor.IsAiming() || player.IsCursorFree())
        {
            stick = default;
            return;
        }
        var moved = Input.Touches.Count > 0 ? InputAimerAixs.GetAixsDelta() : new Vector2(-MouseOn(KeyBinds.AimX), MouseOn(KeyBinds.AimY));
        stick = stick * MathF.Exp(-Clock.FrameTime / STICK_RETURN_SECONDS) + moved * STICK_PER_UNIT;
        stick = Vector2.Clamp(stick, new Vector2(-STICK_REACH), new Vector2(STICK_REACH));
    }

    private static float MouseOn(KeyBinds action) => GetInput(action).IsMouseAxis() ? GetAxis(action) : 0;
}
