using SDL;

namespace Desktop;

/// <summary>Tells the player in the console, and in a message box if he may not see that, why the game cannot go on.</summary>
internal static unsafe class LastWords
{
    public static void Say(Exception reason, string? log)
    {
        var text = reason is NoWindowException or DirectoryNotFoundException or ContentException ? reason.Message : $"The game had to stop: {reason.Message}";
        if (log is not null)
            text += $"\nMore stands in {log}";
        Console.Error.WriteLine(text);
        // Whoever started the game from his desktop reads no console. Without a display this does nothing.
        if (OperatingSystem.IsWindows() || Console.IsErrorRedirected)
            SDL3.SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, "Tolvanor", text, null);
    }
}
