/*
 * Holds a flag from touch to release; a drag raises it again, even after IsPressed was set to
 * false.
 */
namespace Game;

/// <summary>The touch button for reloading.</summary>
public sealed class InputReload : TouchButton
{
    public static InputReload? ins;

    public static bool IsPressed { get => ins && ins.isPressed; set => Set(ins, value); }

    protected override void OnCreated() => ins = this;
    public override void OnDrag(PointerEvent pointer) => isPressed = true;
}
