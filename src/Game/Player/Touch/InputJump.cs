namespace Game;

/// <summary>The touch button for jumping. It also works while a finger is dragged over it.</summary>
public sealed class InputJump : TouchButton
{
    public static InputJump? ins;

    public static bool IsPressed { get => ins && ins.isPressed; set => Set(ins, value); }

    protected override void OnCreated() => ins = this;
    protected override int AdPlace => ConfigDyncmicClient.ins.EnableADBattleUIJump;
    public override void OnDrag(PointerEvent pointer) => isPressed = true;
}
