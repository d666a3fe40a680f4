/*
 * Starts the game's RunForever hub over a configuration document written to a temporary content
 * folder, and checks the weapon limits, first preferences and NetError that result. Make writes
 * the document, adds the folder and then adds the hub, in that order. The tests that involve a
 * server first set ServiceSettings.Current and put a Server handler into Web.Carrier, and after
 * Make they call Play so that an answer can arrive. The list of asked addresses shows whether the
 * game sent a request at all.
 */
using System.Net;

namespace Game.Tests;

public sealed class RunForeverTests : FreshGame
{
    /// <summary>
    /// The test framework creates the class anew for each case, so no case finds the configuration
    /// of another.
    /// </summary>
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
        // A missing file and the JSON word null count as broken, just like a document that is cut
        // short, while unreadable entries inside a whole document do not.
        Assert.Equal(isBroken, RunForever.NetError);
        // A broken document leaves a fresh installation without its first settings.
        Assert.Equal((0, isBroken ? -1 : 1), (Preferences.Get("NoWatchAD", -1), Preferences.Get("ChoseDiTu", -1)));
        // These two answers are the same for all five cases, so they depend neither on the list
        // nor on its being whole.
        Assert.False(ConfigDyncmicClient.ins.WillWatchAD("ak"));
        Assert.True(ConfigDyncmicClient.ins.WillWatchAD("c"));
    }

    [Fact]
    public void The_last_entry_for_a_weapon_counts()
    {
        Make("""{"weapon1_ad_list1": ["M82A1:3", "PPD40:0", "a:b:1", "b:-1", "PPD40:2"]}""");
        var limits = new[] { "M82A1", "PPD40", "b", "RK-44", "" }.Select(ConfigDyncmicClient.ins.GetLimitTimes);
        // PPD40 is listed with 0 and then 2, and 2 holds. The -1 of b comes back as 999, and a
        // name that is not listed, or is empty, gives 0.
        Assert.Equal([3, 2, 999, 0, 0], limits);
        RunForever.SetHasWatchAD("PPD40");
        // The limit is 2, so one view counts as watched without reaching it, and the second view
        // reaches it.
        Assert.True(RunForever.GetHasWatchAD("PPD40") && !RunForever.HasTimesLimitUp("PPD40"));
        RunForever.SetHasWatchAD("PPD40");
        Assert.True(RunForever.HasTimesLimitUp("PPD40"));
        RunForever.LockWeaponAd("PPD40");
        Assert.False(RunForever.HasTimesLimitUp("PPD40"));
    }

    [Fact]
    public void A_second_hub_goes_and_earlier_settings_stay()
    {
        // This has to precede Make: the hub finds a setting from earlier, so QualityLv keeps its 2
        // and PaoFen stays unset.
        Preferences.Set("QualityLv", 2);
        Make("{}");
        var first = RunForever.ins;
        new SceneObject("again").Add<RunForever>();
        Assert.Same(first, RunForever.ins);
        Assert.Equal((2, -1), (Preferences.Get("QualityLv", -1), Preferences.Get("PaoFen", -1)));
    }

    [Theory]
    // What the server of an edition answers, and which limit for the weapon holds afterwards: the game's own is 3.
    [InlineData("""{"weapon1_ad_list1": ["M82A1:7"]}""", HttpStatusCode.OK, 7)]
    [InlineData("""{"weapon1_ad_list1": ["M82A1:7"], "OrderADReward": null, "ServerIp": null, "FullDJS": null}""", HttpStatusCode.OK, 7)]
    [InlineData("""{"weapon1_ad_list1": [null, "M82A1:7"]}""", HttpStatusCode.OK, 7)]
    [InlineData("""{"weapon1_ad_list1": null}""", HttpStatusCode.OK, 999)]
    [InlineData("""{"weapon1_ad_list1": []}""", HttpStatusCode.OK, 3)]
    [InlineData("""{"weapon1_ad_list1": ["M82A1:7"], """, HttpStatusCode.OK, 3)]
    [InlineData("""{"weapon1_ad_list1": "M82A1:7"}""", HttpStatusCode.OK, 3)]
    [InlineData("""{"weapon1_ad_list1": ["M82A1:7"]}""", HttpStatusCode.NotFound, 3)]
    [InlineData("""{"weapon1_ad_list1": ["M82A1:7"]}""", HttpStatusCode.Found, 3)]
    [InlineData("huge", HttpStatusCode.OK, 3)]
    [InlineData("never", HttpStatusCode.OK, 3)]
    public void A_newer_configuration_counts_when_it_is_whole(string answer, HttpStatusCode status, int limit)
    {
        var asked = new List<string>();
        ServiceSettings.Current = new() { GameDataServer = "https://game.example.org/", EditionCode = "tol" };
        Web.Carrier = () => new Server(asked, answer, status);
        Clock.IsRepeatable = answer != "never";
        Make("""{"weapon1_ad_list1": ["M82A1:3"]}""");
        Play(0.2f);
        // The slash at the end of the server address is not doubled, the edition code appears
        // twice in the path, and exactly one request goes out, whatever the answer.
        Assert.Equal(["https://game.example.org/GameDate/tol/GameDate_tol_Google.json"], asked);
        // A result of 3 means that the answer was turned down or brought no entries. A list that
        // is null is taken over, though, and gives 999.
        Assert.Equal(limit, ConfigDyncmicClient.ins.GetLimitTimes("M82A1"));
        // This also fails on null, so an explicit null in the answer must not replace the
        // collection.
        Assert.Empty(ConfigDyncmicClient.ins.OrderADReward);
    }

    [Theory]
    [InlineData("http://game.example.org")]
    [InlineData("file:///etc")]
    [InlineData("game")]
    public void Nobody_is_asked_without_encryption(string server)
    {
        var asked = new List<string>();
        ServiceSettings.Current = new() { GameDataServer = server };
        Web.Carrier = () => new Server(asked, "{}", HttpStatusCode.OK);
        Make("{}");
        Play(0.2f);
        Assert.Empty(asked);
        // The local document is whole, so the error comes from the server address here.
        Assert.True(RunForever.NetError);
    }

    private void Make(string? configuration)
    {
        // The folder is made even without a document, so a null argument tests a missing file and
        // not a missing folder.
        Directory.CreateDirectory(Path.Combine(folder, "services"));
        if (configuration is not null)
            File.WriteAllText(Path.Combine(folder, "services/configuration.json"), configuration);
        Content.AddFolder(folder);
        new SceneObject("RunForever").Add<RunForever>();
    }

    private sealed class Server(List<string> asked, string answer, HttpStatusCode status) : HttpMessageHandler
    {
        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancel)
        {
            asked.Add(request.RequestUri!.ToString());
            // Ends only by cancellation, so the game has to carry on with its own configuration
            // meanwhile.
            if (answer == "never")
                await Task.Delay(Timeout.Infinite, cancel);
            // The huge answer is valid JSON followed by 2,097,152 spaces, so its size alone sets
            // it apart.
            return new HttpResponseMessage(status) { Content = new StringContent(answer == "huge" ? "{}" + new string(' ', 2 << 20) : answer) };
        }
    }
}
