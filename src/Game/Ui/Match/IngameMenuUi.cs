namespace Game;

/// <summary>The menu that Escape opens over a match.</summary>
public sealed class IngameMenuUi : Component
{
    public static bool IsOpen() => false;
    public static void Show() { }
    public static void Hide() { }
}
