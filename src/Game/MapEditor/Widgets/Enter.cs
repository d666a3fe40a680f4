namespace Game;

/// <summary>
/// Tells whether Enter was pressed in this frame. A text field also ends its edit when the player leaves it, so that event alone doesn't say
/// whether he pressed the key.
/// </summary>
internal static class Enter
{
    public static bool WasPressed => Input.Events.Any(happened => happened is { Kind: InputKind.KeyDown, Key: KeyCode.Return or KeyCode.KeypadEnter });
}
