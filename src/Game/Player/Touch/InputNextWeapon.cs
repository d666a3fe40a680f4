namespace Game;

/// <summary>The touch button for the next weapon.</summary>
public sealed class InputNextWeapon : TouchButton
{
    public static InputNextWeapon? ins;

    /// <summary>Whether the button was pressed since this was last read.</summary>
    public static bool IsPressed { get => Take(ins); set => Set(ins, value); }

    protected override void OnCreated() => ins = this;
}
