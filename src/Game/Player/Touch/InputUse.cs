namespace Game;

/// <summary>The touch button for getting into vehicles and onto ladders, and for leaving them.</summary>
public sealed class InputUse : TouchButton
{
    public static InputUse? ins;

    public static bool IsPressed { get => ins && ins.isPressed; set => Set(ins, value); }

    protected override void OnCreated() => ins = this;
    protected override int AdPlace => ConfigDyncmicClient.ins.EnableADBattleUIJump;
    public override void OnDrag(PointerEvent pointer) => isPressed = false;
}
