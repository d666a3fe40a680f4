/*
 * Plays the demo scripts in Director processes and judges them by exit code or by their story. The
 * AllRuns fixture starts each script of the folder once and shares the results among the tests,
 * while tests that need other options start runs of their own. DemoRun.Start limits how many play
 * at the same time.
 */
namespace Game.Tests;

/// <summary>Every script in demos/ runs through, and all that it expects holds.</summary>
[Trait("Category", "Demo")]
public sealed class DemoTests(DemoTests.AllRuns runs) : IClassFixture<DemoTests.AllRuns>
{
    /// <summary>
    /// Subfolders are not searched, so the two settings scripts, which depend on their order, are
    /// not among these.
    /// </summary>
    private static string[] Names => [.. Directory.GetFiles(DemoRun.Folder, "*.demo").Select(file => Path.GetFileName(file)).Order()];

    public static TheoryData<string> Scripts => [.. Names];

    [Theory]
    [MemberData(nameof(Scripts))]
    public async Task It_plays(string script)
    {
        var run = await runs.Of(script);
        Assert.True(run.ExitCode == 0, run.Errors + run.Output);
    }

    /// <summary>Also when one run draws pictures and the other does not.</summary>
    [Theory]
    [InlineData("things.demo")]
    [InlineData("first-match.demo")]
    [InlineData("lead.demo")]
    [InlineData("newcomer.demo")]
    [InlineData("loud-day.demo")]
    public async Task The_same_seed_tells_the_same_story(string script)
    {
        // Started before the first run is awaited, so the two can play side by side.
        var again = DemoRun.Start("demos/" + script, default, "--see", "offscreen", "--size", "640x360");
        var first = await runs.Of(script);
        // Two empty stories would be equal too.
        Assert.NotEmpty(first.Story);
        Assert.Equal(first.Story, (await again).Story);
    }

    [Theory]
    [InlineData("words.demo")]
    [InlineData("campaign.demo")]
    public async Task Texts_fit_in_a_small_window(string script)
    {
        var run = await DemoRun.Start("demos/" + script, default, "--size", "800x600");
        Assert.True(run.ExitCode == 0, run.Errors);
    }

    [Fact]
    public async Task Settings_outlive_the_game()
    {
        // Both runs share this home and are awaited in turn, so the second finds what the first
        // has saved.
        var home = Directory.CreateTempSubdirectory("settings-").FullName;
        foreach (var script in new[] { "change", "again" })
        {
            var run = await DemoRun.Start($"demos/settings/{script}.demo", default, "--home", home);
            Assert.True(run.ExitCode == 0, run.Errors + run.Output);
        }
        Directory.Delete(home, recursive: true);
    }

    /// <summary>All scripts start together when the first is asked for.</summary>
    public sealed class AllRuns : IDisposable
    {
        private readonly CancellationTokenSource end = new();
        private readonly Dictionary<string, Task<DemoRun>> runs;

        /// <summary>
        /// Start returns a task at once, and the runs then queue for free places.
        /// </summary>
        public AllRuns() => runs = Names.ToDictionary(script => script, script => DemoRun.Start("demos/" + script, end.Token));

        public Task<DemoRun> Of(string script) => runs[script];

        /// <summary>
        /// Kills runs that are still playing and releases those waiting for a place, for example
        /// when only some tests were selected.
        /// </summary>
        public void Dispose() => end.Cancel();
    }
}
