namespace Game;

/// <summary>The touch button that opens and closes the loadout screen.</summary>
public sealed class InputOpenLoadout : TouchButton
{
    public static InputOpenLoadout? ins;

    /// <summary>Whether the button was pressed since this was last read.</summary>
    public static bool IsPressed { get => Take(ins); set => Set(ins, value); }

    protected override void OnCreated() => ins = this;
}
