namespace Engine;

/// <summary>
/// Runs the game's loop on a thread with a large stack. Scripts and the game call each other many levels deep, and the first thread of a
/// program for Windows has only 1.5 MB.
/// </summary>
public static class GameThread
{
    private const int room = 64 << 20;

    /// <summary>Runs the game and returns when it has ended.</summary>
    /// <returns>The number that the game returned.</returns>
    public static int Run(Func<int> game)
    {
        if (OperatingSystem.IsMacOS())
            return game();      // macOS wants windows on the first thread, which has 8 MB there
        var result = 0;
        var thread = new Thread(() => result = game(), room) { Name = "Game" };
        thread.Start();
        thread.Join();
        return result;
    }
}
