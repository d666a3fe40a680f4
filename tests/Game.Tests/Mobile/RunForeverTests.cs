/*
 * Checks how RunForever starts from a configuration document that is usable, broken or absent, and
 * how ads are counted against each weapon's limit. Tests go through Make, which writes
 * services/configuration.json into a temporary folder, registers that folder with Content and only
 * then adds the RunForever component, so the text is in place when the component starts. Results
 * are read back from RunForever, ConfigDyncmicClient and Preferences.
 */
namespace Game.Tests;

public sealed class RunForeverTests : FreshGame
{
    private readonly string folder = Directory.CreateTempSubdirectory().FullName;

    [Theory]
    [InlineData("""{"weapon1_ad_list1": ["M82A1:3", "PPD40:0", "a:b:1", "b:-1", "c:x", "PPD40:2"], "unknown": 1}""", false)]
    [InlineData("""{"IsReviewMode": true}""", false)]
    [InlineData("""{"weapon1_ad_list1": [""", true)]
    [InlineData("null", true)]
    [InlineData(null, true)]
    public void Starts_with_whatever_configuration_there_is(string? text, bool isBroken)
    {
        Make(text);
        Assert.Equal(isBroken, RunForever.NetError);
        // A broken document leaves a fresh installation without its first settings.
        Assert.Equal((0, isBroken ? -1 : 1), (Preferences.Get("NoWatchAD", -1), Preferences.Get("ChoseDiTu", -1)));
        Assert.False(ConfigDyncmicClient.ins.WillWatchAD("ak"));
        Assert.True(ConfigDyncmicClient.ins.WillWatchAD("c"));
    }

    [Fact]
    public void The_last_entry_for_a_weapon_counts()
    {
        Make("""{"weapon1_ad_list1": ["M82A1:3", "PPD40:0", "a:b:1", "b:-1", "PPD40:2"]}""");
        // PPD40 is listed with 0 and later with 2, and 2 is expected. A limit of -1 reads as 999,
        // while an unlisted weapon and the empty name give 0.
        var limits = new[] { "M82A1", "PPD40", "b", "RK-44", "" }.Select(ConfigDyncmicClient.ins.GetLimitTimes);
        Assert.Equal([3, 2, 999, 0, 0], limits);
        // With a limit of 2, the first ad leaves PPD40 below it and the second reaches it; locking
        // the weapon clears that state again.
        RunForever.SetHasWatchAD("PPD40");
        Assert.True(RunForever.GetHasWatchAD("PPD40") && !RunForever.HasTimesLimitUp("PPD40"));
        RunForever.SetHasWatchAD("PPD40");
        Assert.True(RunForever.HasTimesLimitUp("PPD40"));
        RunForever.LockWeaponAd("PPD40");
        Assert.False(RunForever.HasTimesLimitUp("PPD40"));
    }

    [Fact]
    public void A_second_hub_goes_and_earlier_settings_stay()
    {
        Preferences.Set("QualityLv", 2);
        Make("{}");
        var first = RunForever.ins;
        new SceneObject("again").Add<RunForever>();
        Assert.Same(first, RunForever.ins);
        Assert.Equal((2, -1), (Preferences.Get("QualityLv", -1), Preferences.Get("PaoFen", -1)));
    }

    private void Make(string? configuration)
    {
        Directory.CreateDirectory(Path.Combine(folder, "services"));
        // Null writes no file at all, which is the case of a missing document.
        if (configuration is not null)
            File.WriteAllText(Path.Combine(folder, "services/configuration.json"), configuration);
        Content.AddFolder(folder);
        new SceneObject("RunForever").Add<RunForever>();
    }
}
