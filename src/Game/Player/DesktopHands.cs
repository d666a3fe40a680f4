namespace Game;

/// <summary>
/// Operates the touch controls with keys, mouse and gamepad, because the player's soldier reads nothing else. Does nothing while real fingers
/// touch the screen. The stick for walking is moved before a frame's physics steps, everything else right after the key bindings were read.
/// </summary>
[Order(FrameOrder.Hands)]
public sealed class DesktopHands : Component
{
    /// <summary>Degrees per second that a gamepad's stick turns the view when it is pushed to its end, at the usual sensitivity.</summary>
    private const float STICK_TURN_SPEED = 160;
    /// <summary>
    /// The factor that makes vertical aim as quick as horizontal aim: the touch controls weaken it, as suits a thumb on a wide screen.
    /// </summary>
    private const float VERTICAL_MAKEUP = 4;

    protected override void OnCreated() => Loop.On(Stage.Touch, Walk);
    protected override void OnDestroyed() => Loop.Off(Stage.Touch, Walk);

    protected override void OnFrame()
    {
        var player = FpsActorController.instance;
        if (Input.Touches.Count > 0 || !KestinInput.IsInitialized() || !player)
            return;
        // The click that closes a menu must not fire a shot.
        var isTap = !Input.IsCursorLocked;
        Input.IsCursorLocked = !player.IsCursorFree();
        Turn();
        InputFire.IsPressed = !isTap && KestinInput.GetButton(KestinInput.KeyBinds.Fire);
        InputFireStare.isPressed = player.aimInput.GetInput();
        if (KestinInput.GetButtonDown(KestinInput.KeyBinds.ThirdPersonToggle))
            InputTps.IsPressed = true;
        if (KestinInput.GetButtonDown(KestinInput.KeyBinds.Slowmotion))
            InputSlowmotion.IsPressed = true;
    }

    /// <summary>
    /// Turns the movement keys into movements of the virtual stick while the player is on foot. Swimming, climbing, gliding and driving read the
    /// keys themselves.
    /// </summary>
    private static void Walk()
    {
        if (Input.Touches.Count > 0 || !KestinInput.IsInitialized() || InputJoyStick.ins is not { IsAlive: true } stick)
            return;
        var walks = FpsActorController.instance is { IsAlive: true } player && player.IsOnFoot();
        stick.mStickX = walks ? -KestinInput.GetAxis(KestinInput.KeyBinds.Horizontal) : 0;
        stick.mStickY = walks ? KestinInput.GetAxis(KestinInput.KeyBinds.Vertical) : 0;
    }

    private static void Turn()
    {
        if (InputAimerAixs.ins is { IsAlive: true } aim)
            aim.pos_begin = new Vector2(-Moved(KestinInput.KeyBinds.AimX), Moved(KestinInput.KeyBinds.AimY) * VERTICAL_MAKEUP);
    }

    /// <summary>How far the view should turn in this frame. A mouse reports how far it was moved, a stick only the speed at which to turn.</summary>
    internal static float Moved(KestinInput.KeyBinds action) =>
        KestinInput.GetAxis(action) * (KestinInput.GetInput(action).IsMouseAxis() ? 1 : STICK_TURN_SPEED * Clock.UnscaledFrameTime);
}
