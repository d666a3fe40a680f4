namespace Game;

/// <summary>
/// Tells <see cref="FirstPersonController"/> what the player's controls want. This happens in each frame and before each physics step, so that he
/// walks in the same frame in which a key is pressed.
/// </summary>
[Order(FrameOrder.Hands + 1)]
public sealed class FirstPersonControllerInput : Component
{
    private const float VERTICAL_AIM = 0.25f, FAST_MOVEMENT = 5;
    private FirstPersonController controller = null!;

    protected override void OnCreated() => controller = Get<FirstPersonController>()!;
    protected override void OnFrame() => Pass();
    protected override void OnPhysicsStep() => Pass();

    private void Pass()
    {
        var aim = InputAimerAixs.GetAixsDelta();
        controller.SetInput(PlayerOperation.StickX, PlayerOperation.StickY, KestinInput.GetButton(KestinInput.KeyBinds.Jump) || InputJump.IsPressed,
            aim.X, aim.Y * VERTICAL_AIM, SuperKey.IsFastMovement() ? FAST_MOVEMENT : 1);
    }
}
