namespace Game;

/// <summary>Hands the control slots on to the legs and the neck, also before each physics step: a key walks in the frame in which it is pressed.</summary>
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
