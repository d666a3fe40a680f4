namespace Game;

/// <summary>The touch button that opens and closes the choice of weapons.</summary>
public sealed class InputOpenLoadout : TouchButton
{
    public static InputOpenLoadout? ins;

    /// <summary>Pressed since the last question.</summary>
    public static bool IsPressed { get => Take(ins); set => Set(ins, value); }

    protected override void OnCreated() => ins = this;
}
