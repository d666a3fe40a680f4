using System.Runtime.InteropServices;
using System.Text;

namespace Desktop;

/// <summary>Where the program was called by its name. On Windows the published game belongs to no console, and what it says would be lost.</summary>
internal static partial class CallersConsole
{
    private const int caller = -1;

    public static void Open()
    {
        if (!OperatingSystem.IsWindows())
            return;
        AttachConsole(caller);
        Console.OutputEncoding = Encoding.UTF8;     // mods and folders have names in all letters
    }

    [LibraryImport("kernel32")]
    private static partial int AttachConsole(int process);
}
