namespace Game;

/// <summary>The touch button for calling the squad: a tap recruits, holding it chooses an order.</summary>
public sealed class InputCall : TouchButton
{
    public static InputCall? ins;

    private bool held, release;

    public static bool Held { get => ins && ins.held; set { if (ins) ins.held = value; } }
    /// <summary>
    /// Whether something other than a finger presses the button; <see cref="Release"/> says that it lets go. Fingers change only
    /// <see cref="Held"/>.
    /// </summary>
    public static bool IsPressed { get => ins && ins.isPressed; set => Set(ins, value); }
    public static bool Release { get => ins && ins.release; set { if (ins) ins.release = value; } }

    protected override void OnCreated() => ins = this;
    public override void OnPointerDown(PointerEvent pointer) => held = true;
    public override void OnPointerUp(PointerEvent pointer) => held = false;
    protected override void OnDisabled() => held = false;
}
