/*
 * Flips its flag on each press and forces InputCreep off when turned on; writing IsPressed changes
 * only the flag.
 */
namespace Game;

/// <summary>The touch button for lying down.</summary>
public sealed class InputProne : TouchToggle
{
    public static InputProne? ins;

    public static bool IsPressed { get => ins && ins.isPressed; set => Set(ins, value); }

    protected override TouchToggle? Excluded => InputCreep.ins;
    protected override void OnCreated() => ins = this;
}
