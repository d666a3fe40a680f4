/*
 * Each press flips a flag; turning it on ends InputSquat, and turning on InputSquat or InputProne
 * by touch ends this.
 */
namespace Game;

/// <summary>The touch button for crawling.</summary>
public sealed class InputCreep : TouchToggle
{
    public static InputCreep? ins;

    public static bool IsPressed { get => ins && ins.isPressed; set => Set(ins, value); }

    protected override TouchToggle? Excluded => InputSquat.ins;
    protected override void OnCreated() => ins = this;
}
