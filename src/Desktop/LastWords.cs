using SDL;

namespace Desktop;

/// <summary>Tells the player why the game cannot go on.</summary>
internal static unsafe class LastWords
{
    public static void Say(Exception reason, string? log)
    {
        var text = reason is NoWindowException or DirectoryNotFoundException ? reason.Message : $"The game had to stop: {reason.Message}";
        if (log is not null)
            text += $"\nMore stands in {log}";
        Console.Error.WriteLine(text);
        // There a game has no console; elsewhere a box would hold up whoever started the game from a script.
        if (OperatingSystem.IsWindows())
            SDL3.SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, "Tolvanor", text, null);
    }
}
