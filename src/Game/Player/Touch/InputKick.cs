/*
 * Raises a flag while a finger is down, but any drag clears it, so a finger that slides stops
 * counting before it lifts.
 */
namespace Game;

/// <summary>The touch button for kicking.</summary>
public sealed class InputKick : TouchButton
{
    public static InputKick? ins;

    public static bool IsPressed { get => ins && ins.isPressed; set => Set(ins, value); }

    protected override void OnCreated() => ins = this;
    protected override int AdPlace => ConfigDyncmicClient.ins.EnableADBattleUIJump;
    public override void OnDrag(PointerEvent pointer) => isPressed = false;
}
