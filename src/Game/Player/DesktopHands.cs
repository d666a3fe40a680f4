namespace Game;

/// <summary>
/// Plays the touch controls with keys, mouse and gamepad, because soldier and motor read nothing else. The stick is moved before the
/// physics steps of a frame, all else right after the key bindings were stepped. Real fingers come first.
/// </summary>
[Order(FrameOrder.Hands)]
public sealed class DesktopHands : Component
{
    /// <summary>A stick that is pushed to its end turns the view by so many degrees a second at the usual sensitivity.</summary>
    private const float STICK_TURN_SPEED = 160;
    /// <summary>The vertical aim is weakened later on, as suits a thumb on a wide screen.</summary>
    private const float VERTICAL_MAKEUP = 4;

    protected override void OnCreated() => Loop.On(Stage.Touch, Walk);
    protected override void OnDestroyed() => Loop.Off(Stage.Touch, Walk);

    protected override void OnFrame()
    {
        var player = FpsActorController.instance;
        if (Input.Touches.Count > 0 || !KestinInput.IsInitialized() || !player)
            return;
        // The tap that closes a menu is no shot.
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

    /// <summary>Moves the stick by the movement keys, only on foot: whoever swims, climbs, glides or drives adds stick and keys himself.</summary>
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

    /// <summary>A mouse tells how far it went, a stick how fast it wants to go.</summary>
    private static float Moved(KestinInput.KeyBinds action) =>
        KestinInput.GetAxis(action) * (KestinInput.GetInput(action).IsMouseAxis() ? 1 : STICK_TURN_SPEED * Clock.UnscaledFrameTime);
}
