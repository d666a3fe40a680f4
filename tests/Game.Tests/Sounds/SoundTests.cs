/*
 * Reads the finished wave files under made/sounds and holds their measures against ranges for each
 * kind. Find turns a pattern into a sorted list of files and Measure turns a file into
 * SoundMeasures; both the checks and the sheets are built on these two. FindHome locates the
 * folder once for the class, so the sounds must have been made before the tests run.
 */
namespace Game.Tests;

/// <summary>The made sounds have the measures of real ones: how fast they begin, how they die away, how bright they are.</summary>
public sealed class SoundTests
{
    private static readonly string home = FindHome();

    /// <summary>Seconds until half strength, seconds until 20 decibels less, and hertz.</summary>
    [Theory]
    [InlineData("shots/rifle-?", 0.003, 0.04, 0.25, 1400, 3500)]
    [InlineData("shots/marksman-?", 0.003, 0.04, 0.3, 1200, 3500)]
    [InlineData("shots/machine-pistol-?", 0.003, 0.03, 0.25, 1400, 4000)]
    [InlineData("shots/shotgun-?", 0.004, 0.05, 0.3, 700, 2200)]
    [InlineData("shots/cannon-?", 0.006, 0.08, 0.5, 300, 1500)]
    [InlineData("shots/pistol-silenced-?", 0.006, 0.02, 0.3, 300, 1500)]
    [InlineData("shots/*-far-?", 0.05, 0.5, 2, 150, 1100)]
    [InlineData("blasts/small-?", 0.01, 0.3, 1, 300, 1500)]
    [InlineData("blasts/large-?", 0.015, 0.4, 1.5, 150, 1500)]
    [InlineData("blasts/*-far-?", 0.12, 0.8, 2.5, 80, 500)]
    [InlineData("impacts/dirt-?", 0.01, 0.01, 0.2, 300, 1800)]
    [InlineData("impacts/metal-?", 0.01, 0.05, 0.6, 900, 5000)]
    [InlineData("impacts/glass-?", 0.01, 0.1, 0.8, 3000, 9000)]
    [InlineData("impacts/flesh-?", 0.01, 0.01, 0.12, 150, 900)]
    [InlineData("passing/crack-?", 0.003, 0, 0.4, 2500, 9000)]
    [InlineData("steps/stone-?", 0.015, 0.01, 0.25, 250, 2500)]
    [InlineData("steps/sand-?", 0.03, 0.03, 0.3, 500, 4000)]
    [InlineData("voices/death-?", 0.09, 0.2, 1.2, 450, 1600)]
    [InlineData("voices/pain-?", 0.07, 0.08, 0.5, 450, 1600)]
    public void A_sound_has_the_measures_of_its_kind(string files, double attack, double shortest, double longest, double dark, double bright)
    {
        // A question mark stands for exactly one character, so "shots/rifle-?" takes rifle-1 but
        // neither rifle-loop nor rifle-far-1.
        var sounds = Find(files);
        Assert.True(sounds.Length >= 2, "of each kind there are several");
        Assert.All(sounds, file =>
        {
            var sound = Measure(file);
            Assert.InRange(sound.Attack, 0, attack);
            // Fall has a lower bound too, so that a sound which breaks off at once fails as well
            // as one that lingers.
            Assert.InRange(sound.Fall, shortest, longest);
            Assert.InRange(sound.Brightness, dark, bright);
        });
    }

    /// <summary>
    /// A seam of 1 means that the jump from the last sample to the first is as large as the largest
    /// step inside the sound, so up to there it does not stand out.
    /// </summary>
    [Fact]
    public void Loops_close_without_a_click() => Assert.All(Find("*/*-loop").Concat(Find("music/*")), file => Assert.InRange(Measure(file).Seam, 0, 1));

    [Fact]
    public void Nothing_is_silent_or_broken_off() => Assert.All(Find("*/*"), file =>
    {
        var sound = Measure(file);
        // Below 0.02 a sound is as good as silent; above 0.99 its peaks touch the limit.
        Assert.InRange(sound.Peak, 0.02f, 0.99f);
        // The mean must lie near zero, or the sound would start and stop with a thump.
        Assert.InRange(Math.Abs(sound.Samples.Average()), 0, 0.01f);
        // Loops and music go on from their end to their beginning, so only the others have to end
        // in silence.
        if (!file.EndsWith("-loop.wav", StringComparison.Ordinal) && !file.Contains("music", StringComparison.Ordinal))
            Assert.InRange(Math.Abs(sound.Samples[^1]), 0, 0.002f);
    });

    /// <summary>Sheets for eyes, into shots/.</summary>
    [Theory, Trait("Category", "Demo")]
    [InlineData("shots", 1.2f)]
    [InlineData("echoes", 3f)]
    [InlineData("blasts", 2.5f)]
    [InlineData("impacts", 0.6f)]
    [InlineData("passing", 1f)]
    [InlineData("hands", 0.8f)]
    [InlineData("steps", 0.5f)]
    [InlineData("body", 1f)]
    [InlineData("voices", 1.2f)]
    [InlineData("vehicles", 1.5f)]
    [InlineData("nature", 10f)]
    [InlineData("stings", 3f)]
    [InlineData("screen", 0.8f)]
    [InlineData("music", 80f)]
    public void Sheet(string folder, float seconds) => SoundSheets.Draw(folder,
        [.. Find(folder + "/*").AsParallel().AsOrdered().Select(file => (Path.GetFileNameWithoutExtension(file), Measure(file)))], Directory.CreateDirectory(Path.Combine(home, "shots")).FullName, seconds);

    private static SoundMeasures Measure(string file) => new(AudioClip.Read(file));

    private static string[] Find(string files)
    {
        var found = Directory.GetFiles(Path.Combine(home, "made/sounds"), "*.wav", SearchOption.AllDirectories)
            .Where(file => System.IO.Enumeration.FileSystemName.MatchesSimpleExpression("*/sounds/" + files + ".wav", file.Replace('\\', '/'))).Order(StringComparer.Ordinal).ToArray();
        // Assert.All passes on an empty list, so a mistyped pattern has to fail here.
        Assert.NotEmpty(found);
        return found;
    }

    /// <summary>
    /// Climbs from the folder of the test program until a folder holds "made". At the root
    /// GetDirectoryName gives null, and the exception says what to run.
    /// </summary>
    private static string FindHome()
    {
        var home = AppContext.BaseDirectory;
        while (!Directory.Exists(Path.Combine(home, "made")))
            home = Path.GetDirectoryName(home) ?? throw new DirectoryNotFoundException("run tools/Forge first");
        return home;
    }
}
