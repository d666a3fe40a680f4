namespace Engine;

/// <summary>
/// Gives the game's loop a thread with much room. Scripts and the game call each other many levels deep, and a program for Windows begins
/// with 1.5 MB.
/// </summary>
public static class GameThread
{
    private const int room = 64 << 20;

    /// <returns>What the game returns.</returns>
    public static int Run(Func<int> game)
    {
        if (OperatingSystem.IsMacOS())
            return game();      // it wants its windows on the first thread, which has 8 MB there
        var result = 0;
        var thread = new Thread(() => result = game(), room) { Name = "Game" };
        thread.Start();
        thread.Join();
        return result;
    }
}
