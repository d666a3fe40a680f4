/*
 * Checks what the log file tells about the end of a game, which old files are removed, and how the
 * log bears a flood of text or a full disk. Deaths are played by a second process that writes to
 * the same folder, because a crash here would end the test run. What this process says about them
 * is caught through Log.Written, which must be hooked up before LogFile.Open.
 */
namespace Engine.Tests;

public class LogFileTests
{
    private readonly string folder;

    public LogFileTests()
    {
        Statics.ResetAll();
        folder = UserFiles.PathOf("logs");
    }

    [Fact]
    public void It_tells_why_the_game_died()
    {
        using var game = Program.Start("die", folder);
        game.WaitForExit();
        Assert.Contains("the bridge is out", File.ReadAllText(Assert.Single(Directory.GetFiles(folder))));
    }

    [Theory]
    [InlineData("vanish", 1)]
    [InlineData("die", 0)]
    public void The_next_start_tells_when_the_last_one_was_cut_off(string end, int warnings)
    {
        using var game = Program.Start(end, folder);
        game.WaitForExit();
        // The list is filled while Open runs: one warning after a game that vanished, none after
        // one that could still write down why it died.
        var said = new List<string>();
        Log.Written += (_, text) => said.Add(text);
        LogFile.Open(folder);
        Assert.Equal(warnings, said.Count);
    }

    [Fact]
    public void Old_files_go_whatever_the_clock_says()
    {
        Directory.CreateDirectory(folder);
        // A higher number gets an older year here, from 2059 down to 2020, in its name and in its
        // write time. Cleaning up by date would therefore keep the wrong files.
        for (var number = 1; number <= 40; number++)
        {
            var file = Path.Combine(folder, $"{number:0000} {2060 - number}-01-01.log");
            File.WriteAllText(file, "The game has ended.");
            File.SetLastWriteTimeUtc(file, new DateTime(2060 - number, 1, 1));
        }
        LogFile.Open(folder);
        Log.Info("here");
        LogFile.Close();
        var files = Directory.GetFiles(folder).Select(file => Path.GetFileName(file)[..4]).Order().ToArray();
        // Open adds number 41 and leaves twenty files in all, 22 to 41.
        Assert.Equal(Enumerable.Range(22, 20).Select(number => $"{number:0000}"), files);
        Assert.Contains("here", File.ReadAllText(Directory.GetFiles(folder, "0041*").Single()));
    }

    [Fact]
    public void Files_that_have_no_number_yet_go_by_their_date()
    {
        Directory.CreateDirectory(folder);
        // 29 is prime, so day * 11 % 29 meets each day from 1 to 28 once, but in mixed order: 11,
        // 22, 4 and so on. The order of writing thus gives no hint of the date.
        for (var day = 1; day <= 28; day++)
            File.WriteAllText(Path.Combine(folder, $"2026-02-{day * 11 % 29:00} 12-00-00 7.log"), "The game has ended.");
        LogFile.Open(folder);
        LogFile.Close();
        var days = Directory.GetFiles(folder, "2026*").Select(file => int.Parse(Path.GetFileName(file)[8..10])).Order();
        // Days 10 to 28 are nineteen files; the new log is the twentieth.
        Assert.Equal(Enumerable.Range(10, 19), days);
    }

    [Fact]
    public void A_second_game_beside_the_first_is_no_death()
    {
        using var first = Program.Start("wait", folder);
        // Waits for a line from the other game, so that it is running when this one opens its log.
        first.StandardOutput.ReadLine();
        var said = new List<string>();
        Log.Written += (_, text) => said.Add(text);
        LogFile.Open(folder);
        first.Kill();
        Assert.Empty(said);
    }

    /// <summary>A script may say the same thing, only longer each time, in each frame of an evening.</summary>
    [Fact]
    public void A_log_ends_at_some_size_and_still_tells_how_the_game_ended()
    {
        LogFile.Open(folder);
        // This offers 400 million characters, far more than the 30 million bytes allowed below.
        // The reason of death must still be found in the last 1000 characters.
        for (var i = 0; i < 4000; i++)
            Log.Info(new string('x', 100_000));
        LogFile.Die(new IOException("the bridge is out"));
        var log = new FileInfo(Assert.Single(Directory.GetFiles(folder)));
        Assert.InRange(log.Length, 10_000_000, 30_000_000);
        Assert.Contains("the bridge is out", File.ReadAllText(log.FullName)[^1000..]);
    }

    [Fact]
    public void A_full_disk_ends_no_game()
    {
        if (!File.Exists("/dev/full"))
            return;
        // The link is met only if it bears the very name that the log will choose, so the time is
        // fixed and the number and process id are spelled out.
        Clock.WallClock = () =>
        {
            // The log asks for the time when it names its file; just before that, a full disk takes the file's place.
            if (!Directory.EnumerateFiles(folder).Any())
                File.CreateSymbolicLink(Path.Combine(folder, $"0001 2020-01-01 00-00-00 {Environment.ProcessId}.log"), "/dev/full");
            return new DateTime(2020, 1, 1);
        };
        LogFile.Open(folder);
        Log.Info("nobody will read this");
        LogFile.Die(new IOException("No space left on device"));
        // After failed writes the log has let go of its file, and none of the calls above has
        // thrown.
        Assert.Null(LogFile.File);
    }
}
