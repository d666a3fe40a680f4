using Game;

namespace Desktop;

/// <summary>Packs a mod from the command line, in a game without a window.</summary>
internal static class Packing
{
    /// <summary>Packs the mod that the command line names.</summary>
    /// <param name="arguments">The mod's folder and, optionally, the folder to write to; by default the player's folder "Packed".</param>
    /// <returns>The program's exit code.</returns>
    public static int Run(string[] arguments)
    {
        CallersConsole.Open();
        if (arguments.Length is not (1 or 2) || !Directory.Exists(arguments[0]))
        {
            Console.WriteLine("--pack FOLDER [INTO]: FOLDER is that of a mod, with a folder NAME.tvc in it");
            return 2;
        }
        GameManager.gameLanguage = "en";
        Startup.MakeServices("-nocontentmods");
        Loop.Frame(0.02);
        return ModPacker.Pack(arguments[0], arguments.Length == 2 ? arguments[1] : UserFiles.PathOf("Packed"), Console.WriteLine) ? 0 : 1;
    }
}
