namespace Game;

/// <summary>The menu that Escape opens over a match.</summary>
public static class IngameMenuUi
{
    public static bool IsOpen() => false;
    public static void Show() { }
    public static void Hide() { }
}
