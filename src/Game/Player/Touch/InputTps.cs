namespace Game;

/// <summary>The touch button that switches between the view from the seat and that from outside the vehicle.</summary>
public sealed class InputTps : TouchButton
{
    public static InputTps? ins;

    /// <summary>Whether the button was pressed. Reading this resets it, so that each press counts once.</summary>
    public static bool IsPressed { get => Take(ins); set => Set(ins, value); }

    protected override void OnCreated() => ins = this;
    protected override int AdPlace => ConfigDyncmicClient.ins.EnableADBattleUIJump;
    public override void OnDrag(PointerEvent pointer) => isPressed = false;
}
