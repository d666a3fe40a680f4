namespace Engine.Tests.Storage;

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
        var said = new List<string>();
        Log.Written += (_, text) => said.Add(text);
        LogFile.Open(folder);
        Assert.Equal(warnings, said.Count);
    }

    [Fact]
    public void Old_files_go()
    {
        Directory.CreateDirectory(folder);
        for (var day = 10; day < 50; day++)
        {
            var file = Path.Combine(folder, $"{99 - day}.log");     // their names tell nothing
            File.WriteAllText(file, "");
            File.SetLastWriteTimeUtc(file, new DateTime(2020, 1, 1).AddDays(day));
        }
        LogFile.Open(folder);
        Log.Info("here");
        LogFile.Close();
        var files = Directory.GetFiles(folder).Select(Path.GetFileName).Order(StringComparer.Ordinal).ToArray();
        Assert.Equal(20, files.Length);
        Assert.Contains("here", File.ReadAllText(Path.Combine(folder, files[0]!)));
        Assert.Equal(("50.log", "68.log"), (files[1], files[^1]));
    }

    [Fact]
    public void A_second_game_beside_the_first_is_no_death()
    {
        using var first = Program.Start("wait", folder);
        first.StandardOutput.ReadLine();
        var said = new List<string>();
        Log.Written += (_, text) => said.Add(text);
        LogFile.Open(folder);
        first.Kill();
        Assert.Empty(said);
    }

    [Fact]
    public void A_full_disk_ends_no_game()
    {
        if (!File.Exists("/dev/full"))
            return;
        Clock.WallClock = () => new DateTime(2020, 1, 1);
        Directory.CreateDirectory(folder);
        File.CreateSymbolicLink(Path.Combine(folder, $"2020-01-01 00-00-00 {Environment.ProcessId}.log"), "/dev/full");
        LogFile.Open(folder);
        Log.Info("nobody will read this");
        LogFile.Die(new IOException("No space left on device"));
        Assert.Null(LogFile.File);
    }
}
