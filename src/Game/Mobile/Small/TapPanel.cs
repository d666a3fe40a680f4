namespace Game;

/// <summary>The tabs of the options.</summary>
public static class TapPanel
{
    public static void ShowGame() { }
}
