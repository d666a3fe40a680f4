using System.Runtime.InteropServices;
using System.Text;

namespace Desktop;

/// <summary>Lets a published game on Windows write into the console that it was started from, which it could not do by itself.</summary>
internal static partial class CallersConsole
{
    private const int caller = -1;

    public static void Open()
    {
        if (!OperatingSystem.IsWindows())
            return;
        AttachConsole(caller);
        Console.OutputEncoding = Encoding.UTF8;     // names of mods and folders may hold letters of all languages
    }

    [LibraryImport("kernel32")]
    private static partial int AttachConsole(int process);
}
