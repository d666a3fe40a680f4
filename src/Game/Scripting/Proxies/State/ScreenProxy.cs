namespace Game;

/// <summary>The size of the game's view, and control over the mouse pointer.</summary>
[Proxy("Screen")]
public static class ScreenProxy
{
    /// <summary>Width and height of the game's view, in pixels.</summary>
    public static float width => Window.Width;
    public static float height => Window.Height;
    /// <summary>Frees the mouse pointer, so that the player can click the buttons of a panel.</summary>
    public static void UnlockCursor() => FpsActorController.instance!.unlockCursorTolvanscriptOverride = true;
    /// <summary>Locks the mouse pointer again, so that the mouse turns the player's view, unless a menu is open.</summary>
    public static void LockCursor() => FpsActorController.instance!.unlockCursorTolvanscriptOverride = false;
}
