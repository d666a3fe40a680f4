using System.Text;
using System.Text.RegularExpressions;

namespace Engine;

/// <summary>
/// Where the player's own files lie: settings, saves, keys, maps, the log. Each system has its place for them. Until a game has opened
/// its own folder, files go into one that is thrown away at the end: a test never touches what belongs to a player.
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

    /// <summary>Where players of this system look for a game's files.</summary>
    public static string UsualFolder(string game)
    {
        // On Linux this is XDG_DATA_HOME or ~/.local/share, where names are written small.
        if (OperatingSystem.IsLinux())
            return Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), game.ToLowerInvariant());
        return Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.ApplicationData, Environment.SpecialFolderOption.DoNotVerify), game);
    }

    /// <summary>The full path of one of the player's files.</summary>
    public static string PathOf(string file) => Path.Combine(Folder, file);

    /// <summary>
    /// A name that a player has typed may be given to a file: it leads to no other folder, and every system can keep such a file, so that
    /// players can pass it on.
    /// </summary>
    public static bool IsPlainName(string name) =>
        name.Length is > 0 and <= 100 && name[^1] is not (' ' or '.') && name[0] is not (' ' or '.')
        && !name.Any(letter => letter < ' ' || char.IsControl(letter) || "<>:\"/\\|?*".Contains(letter))
        && !name.EnumerateRunes().Contains(Rune.ReplacementChar)        // half a character
        && !IsDeviceName(name);

    /// <summary>On some systems no file can be called so.</summary>
    public static bool IsDeviceName(string name) => reservedNames.IsMatch(name);

    /// <summary>Some systems take these for devices, whatever follows the point.</summary>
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
            // Someone still reads there; the system clears its temporary files in time.
        }
        folder = thrownAway = null;
    }
}
