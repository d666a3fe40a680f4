namespace Game;

/// <summary>The touch button for calling the squad. A tap recruits a soldier, holding it lets the player choose an order.</summary>
public sealed class InputCall : TouchButton
{
    public static InputCall? ins;

    private bool held, release;

    public static bool Held { get => ins && ins.held; set { if (ins) ins.held = value; } }
    /// <summary>
    /// Whether the call key has just gone down, and whether it has just been let go. Both stay false, since fingers on the button only change
    /// <see cref="Held"/>.
    /// </summary>
    public static bool IsPressed { get => ins && ins.isPressed; set => Set(ins, value); }
    public static bool Release { get => ins && ins.release; set { if (ins) ins.release = value; } }

    protected override void OnCreated() => ins = this;
    public override void OnPointerDown(PointerEvent pointer) => held = true;
    public override void OnPointerUp(PointerEvent pointer) => held = false;
    protected override void OnDisabled() => held = false;
}
