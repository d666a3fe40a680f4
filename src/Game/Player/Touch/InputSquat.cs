/*
 * A press that turns this on ends InputCreep, which does the same in return, so the two postures
 * exclude each other.
 */
namespace Game;

/// <summary>The touch button for crouching.</summary>
public sealed class InputSquat : TouchToggle
{
    public static InputSquat? ins;

    public static bool IsPressed { get => ins && ins.isPressed; set => Set(ins, value); }

    protected override TouchToggle? Excluded => InputCreep.ins;
    protected override void OnCreated() => ins = this;
}
