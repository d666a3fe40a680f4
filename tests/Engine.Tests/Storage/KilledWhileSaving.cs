/*
 * Starts a second process that saves preferences without end, kills it and reads the result in
 * this process, fifteen times over the same folder. SaveForEver writes a round number and 300
 * texts that TextOf makes from it, so a mix of two saves shows as a text that does not match its
 * round.
 */
namespace Engine.Tests;

public class KilledWhileSaving
{
    private const int keys = 300;

    [Fact]
    public void Settings_are_whole_after_a_kill_at_any_moment()
    {
        var folder = Directory.CreateTempSubdirectory("killed-").FullName;
        var last = 0;
        for (var kill = 0; kill < 15; kill++)
        {
            using (var game = Program.Start("save-for-ever", folder))
            {
                game.StandardOutput.ReadLine();     // the other game has begun to save
                Thread.Sleep(kill * 3);
                game.Kill();
                game.WaitForExit();
            }
            UserFiles.Open(folder);
            var round = Preferences.Get("round", 0);
            // The other process prints its first line after a save and goes on from the round on
            // disk, so the number must have grown.
            Assert.True(round > last, $"round {round} after {last}");
            for (var key = 0; key < keys; key++)
                Assert.Equal(TextOf(round), Preferences.Get($"text {key}", ""));
            last = round;
        }
        Assert.Empty(Directory.GetFiles(folder, "*.backup*"));
        Directory.Delete(folder, recursive: true);
    }

    internal static void SaveForEver(string folder)
    {
        UserFiles.Open(folder);
        for (var round = Preferences.Get("round", 0) + 1; ; round++)
        {
            Preferences.Set("round", round);
            for (var key = 0; key < keys; key++)
                Preferences.Set($"text {key}", TextOf(round));
            Preferences.Save();
            Console.WriteLine(round);
        }
    }

    /// <summary>
    /// Round 27 gives the letter b 527 times, so neighbouring rounds differ in both letter and
    /// length.
    /// </summary>
    private static string TextOf(int round) => new((char)('a' + round % 26), 500 + round % 700);
}
