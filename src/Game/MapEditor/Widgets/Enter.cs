namespace Game;

/// <summary>
/// Tells whether Enter was pressed in this frame. Text fields end their edit in the same way when the player leaves them, but only the key
/// means "do it".
/// </summary>
internal static class Enter
{
    public static bool WasPressed => Input.Events.Any(happened => happened is { Kind: InputKind.KeyDown, Key: KeyCode.Return or KeyCode.KeypadEnter });
}
