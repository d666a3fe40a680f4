using System.Text;
using System.Text.RegularExpressions;

namespace Engine;

/// <summary>
/// The location of the player's own files: settings, saves, keys, maps, the log. Each system has its own place for them. Until a game has
/// opened its own folder, files go into one that is deleted at the end, so that a test never touches the files of a player.
/// </summary>
public static class UserFiles
{
    private static string? folder;
    private static string? thrownAway;

    public static string Folder => folder ??= thrownAway = Directory.CreateTempSubdirectory("game-").FullName;

    public static void Open(string folder)
    {
        Reset();
        UserFiles.folder = Path.GetFullPath(folder);
        Preferences.Forget();
    }

    /// <summary>The folder in which games usually keep their files on this system.</summary>
    public static string UsualFolder(string game)
    {
        // On Linux this is XDG_DATA_HOME or ~/.local/share, where folders have lower-case names.
        if (OperatingSystem.IsLinux())
            return Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), game.ToLowerInvariant());
        return Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.ApplicationData, Environment.SpecialFolderOption.DoNotVerify), game);
    }

    /// <summary>The full path of one of the player's files.</summary>
    public static string PathOf(string file) => Path.Combine(Folder, file);

    /// <summary>
    /// Whether a name that a player has typed can be the name of a file: it must not lead to another folder, and every system must be able
    /// to store it, so that players can exchange the file.
    /// </summary>
    public static bool IsPlainName(string name) =>
        name.Length is > 0 and <= 100 && name[^1] is not (' ' or '.') && name[0] is not (' ' or '.')
        && !name.Any(letter => letter < ' ' || char.IsControl(letter) || "<>:\"/\\|?*".Contains(letter))
        && !name.EnumerateRunes().Contains(Rune.ReplacementChar)        // stands for a broken character
        && !IsDeviceName(name);

    /// <summary>Whether some systems reserve this name for a device, such as "con", so that no file can have it.</summary>
    public static bool IsDeviceName(string name) => reservedNames.IsMatch(name);

    /// <summary>The pattern of the names that some systems reserve for devices, whatever follows the dot.</summary>
    private static readonly Regex reservedNames = new(@"^(con|prn|aux|nul|com\d|lpt\d)(\.|$)", RegexOptions.IgnoreCase);

    static UserFiles() => AppDomain.CurrentDomain.ProcessExit += (_, _) => Reset();

    [ResetsStatics]
    private static void Reset()
    {
        try
        {
            if (thrownAway is not null)
                Directory.Delete(thrownAway, recursive: true);
        }
        catch (IOException)
        {
            // Somebody still reads a file there; the system will delete its temporary files some day.
        }
        folder = thrownAway = null;
    }
}
