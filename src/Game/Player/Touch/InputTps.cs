namespace Game;

/// <summary>The touch button that looks at the vehicle from outside, or from the seat again.</summary>
public sealed class InputTps : TouchButton
{
    public static InputTps? ins;

    /// <summary>Pressed since the last question.</summary>
    public static bool IsPressed { get => Take(ins); set => Set(ins, value); }

    protected override void OnCreated() => ins = this;
    protected override int AdPlace => ConfigDyncmicClient.ins.EnableADBattleUIJump;
    public override void OnDrag(PointerEvent pointer) => isPressed = false;
}
