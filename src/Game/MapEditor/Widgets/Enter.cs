namespace Game;

/// <summary>Tells whether Enter was pressed: a field ends its edit also when it is left, and only the key means "do it".</summary>
internal static class Enter
{
    public static bool WasPressed => Input.Events.Any(happened => happened is { Kind: InputKind.KeyDown, Key: KeyCode.Return or KeyCode.KeypadEnter });
}
