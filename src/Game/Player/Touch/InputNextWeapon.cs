namespace Game;

/// <summary>The touch button that takes the next weapon in hand.</summary>
public sealed class InputNextWeapon : TouchButton
{
    public static InputNextWeapon? ins;

    /// <summary>Pressed since the last question.</summary>
    public static bool IsPressed { get => Take(ins); set => Set(ins, value); }

    protected override void OnCreated() => ins = this;
}
