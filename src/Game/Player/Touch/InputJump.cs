namespace Game;

/// <summary>The touch button that jumps while it is held or dragged over.</summary>
public sealed class InputJump : TouchButton
{
    public static InputJump? ins;

    public static bool IsPressed { get => ins && ins.isPressed; set => Set(ins, value); }

    protected override void OnCreated() => ins = this;
    protected override int AdPlace => ConfigDyncmicClient.ins.EnableADBattleUIJump;
    public override void OnDrag(PointerEvent pointer) => isPressed = true;
}
