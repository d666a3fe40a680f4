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
            File.WriteAllText(Path.Combine(folder, $"2020-01-{day}.log"), "");
        LogFile.Open(folder);
        Log.Info("here");
        LogFile.Close();
        var files = Directory.GetFiles(folder);
        Assert.Equal(20, files.Length);
        Assert.Contains("here", File.ReadAllText(files.Max()!));
    }
}
