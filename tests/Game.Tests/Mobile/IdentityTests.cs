/*
 * Checks the identity rules for players: the form of an 18-digit number, the hours open to minors,
 * the answers of two kinds of services, and what the RealName screen does with stored data. The
 * clock is fixed for all tests, so ages and hours do not depend on the day they run. No request
 * leaves the machine: Answers stands in for the web and Session for the identity servers, and both
 * record what they were asked.
 */
using System.Net;

namespace Game.Tests;

public sealed class IdentityTests : FreshGame
{
    /// <summary>
    /// Filled by Answers, so that a test can look at the host and the headers of what was sent.
    /// </summary>
    private readonly List<HttpRequestMessage> asked = [];

    /// <summary>
    /// Fixed at 20:30, within the hour from 20:00 to 21:00 that the rules for minors turn on.
    /// </summary>
    public IdentityTests() => Clock.WallClock = () => new DateTime(2030, 6, 1, 20, 30, 0);

    /// <summary>Made up: any region, a day of birth, and the right check digit.</summary>
    private static string Number(string birth, string region = "110101")
    {
        int[] weights = [7, 9, 10, 5, 8, 4, 2, 1, 6, 3, 7, 9, 10, 5, 8, 4, 2];
        var digits = region + birth + "002";
        // The 17 digits are multiplied by their weights, and the sum's remainder by 11 picks the
        // check digit. For 110101, 19900307 and 002 the sum is 156, the remainder 2, and the digit
        // X.
        return digits + "10X98765432"[digits.Select((digit, i) => (digit - '0') * weights[i]).Sum() % 11];
    }

    /// <summary>
    /// Number gives each row a right check digit, so those that fail do so by their date, such as
    /// 30 February, or by their region.
    /// </summary>
    [Theory]
    [InlineData("19900307", "110101", true)]
    [InlineData("19900230", "110101", false)]
    [InlineData("20300101", "110101", false)]
    [InlineData("19900307", "100101", false)]
    public void Numbers_follow_their_rules(string birth, string region, bool isReal)
    {
        var number = Number(birth, region);
        Assert.Equal(isReal, IDAuthenticate.CheckIDCard18(number));
        // Raises the last digit by one, with 9 turning to 0 and X to 1, so it is always a wrong
        // one.
        Assert.False(IDAuthenticate.CheckIDCard18(number[..^1] + (char)('0' + (number[^1] - '0' + 1) % 10)));
        Assert.False(IDAuthenticate.CheckIDCard18(number[..^1]) || IDAuthenticate.CheckIDCard18(null) || IDAuthenticate.CheckIDCard18(new string('x', 18)));
    }

    /// <summary>
    /// The hour includes 20:00 and ends before 21:00, and it holds on the listed day 06-01 but not
    /// on the day after. From the eighteenth birthday on, neither matters.
    /// </summary>
    [Theory]
    [InlineData("2012-06-01", "2030-06-01 08:00", true)]    // eighteen today
    [InlineData("2012-06-02", "2030-06-01 08:00", false)]
    [InlineData("2015-01-01", "2030-06-01 20:00", true)]
    [InlineData("2015-01-01", "2030-06-01 20:59", true)]
    [InlineData("2015-01-01", "2030-06-01 21:00", false)]
    [InlineData("2015-01-01", "2030-06-01 19:59", false)]
    [InlineData("2015-01-01", "2030-06-02 20:30", false)]
    public void Minors_have_their_hour(string birth, string now, bool mayPlay) => Assert.Equal(mayPlay, PlayTime.MayPlay(DateTime.Parse(birth), DateTime.Parse(now), ["06-01"]));

    /// <summary>
    /// The text for a no contains the text for a yes, so the answer must be compared whole and not
    /// searched.
    /// </summary>
    [Theory]
    [InlineData("{\"code\":\"200\",\"data\":{\"desc\":\"一致\"}}", HttpStatusCode.OK, true)]
    [InlineData("{\"code\":200,\"data\":{\"desc\":\"不一致\"}}", HttpStatusCode.OK, false)]
    [InlineData("{\"code\":\"200\"}", HttpStatusCode.OK, false)]
    [InlineData("<html>", HttpStatusCode.OK, false)]
    [InlineData("", HttpStatusCode.Redirect, false)]
    public async Task Only_a_clear_yes_of_the_service_counts(string answer, HttpStatusCode status, bool isTrue)
    {
        ServiceSettings.Current = new() { IdentityHost = "id.example.org", IdentitySecretId = "who", IdentitySecretKey = "secret" };
        Web.Carrier = () => new Answers(asked, answer, status);
        var (name, number) = ("王小明", Number("19900307"));
        var check = CloudIdentity.Check(name, number);
        // WhenAny waits for the end without throwing, so a check that fails with an exception
        // counts as a no below.
        await Task.WhenAny(check);
        Assert.Equal(isTrue, check.IsCompletedSuccessfully && await check);
        Assert.Equal("id.example.org", asked[0].RequestUri!.Host);
        // The key may be used for signing but must not travel along, and the log must show neither
        // the person nor the id.
        Assert.DoesNotContain("secret", string.Join(' ', asked[0].Headers.SelectMany(header => header.Value)));
        Assert.DoesNotContain(logged, line => line.Contains(number) || line.Contains(name) || line.Contains("who"));
    }

    /// <summary>
    /// Text and key are a widely known example for HMAC-SHA1, so the expected Base64 can be
    /// confirmed with other tools.
    /// </summary>
    [Fact]
    public void Signatures_are_those_that_the_service_makes() =>
        Assert.Equal("3nybhbi3iqa8ino29wqQcBydtNk=", CloudIdentity.HMACSHA1Text("The quick brown fox jumps over the lazy dog", "key"));

    [Theory]
    // Field 1 is the answer; 90 and 92 do not matter.
    [InlineData("0800", IDAuthenticateResult.Success)]
    [InlineData("D00507", IDAuthenticateResult.Success)]
    [InlineData("08FEFFFFFFFFFFFFFFFF01D00501E205026F6B", IDAuthenticateResult.Mismatch)]
    [InlineData("", IDAuthenticateResult.SelfError)]
    [InlineData("08FE", IDAuthenticateResult.SelfError)]
    [InlineData("E205FF6F", IDAuthenticateResult.SelfError)]
    public async Task Servers_are_understood_or_were_not_reached(string bytes, IDAuthenticateResult result)
    {
        ServiceSettings.Current = new() { IdentityServers = ["id.example.org"] };
        var session = new Session(Convert.FromHexString(bytes));
        IDAuthenticationTool.Session = session;
        Assert.Equal(result, await IDAuthenticationTool.Authenticate("王小明", Number("19900307"), "id.example.org", useNet: true));
        // The same session serves both calls, so its counter would show it if the unlisted server
        // were asked.
        Assert.Equal(IDAuthenticateResult.SelfError, await IDAuthenticationTool.Authenticate("王小明", Number("19900307"), "other.example.org", useNet: true));
        Assert.Equal(1, session.asked);     // a server that nobody listed hears nothing
    }

    /// <summary>
    /// Being marked as verified is not enough: the stored number must also yield a date of birth,
    /// or the player is asked again.
    /// </summary>
    [Theory]
    // What an earlier game has kept, and whether the player is asked again.
    [InlineData(0, "", true)]
    [InlineData(1, "", true)]
    [InlineData(1, "short", true)]
    [InlineData(1, "110101xxxxxxxx0029", true)]
    [InlineData(1, "000000199003070000", false)]
    [InlineData(1, "110101199003070029", false)]
    public void What_cannot_be_read_was_never_verified(int verified, string stored, bool asks)
    {
        Content.AddGameFolders();
        Preferences.Set("REALNAME", verified);
        Preferences.Set("IdentityCard", stored);
        ConfigDyncmicClient.ins = new() { ChildrenProtectionSwitch = true };
        RealName.AskWhereItIsWanted();
        Assert.Equal((asks, false), (RealName.ins!.Background!.IsActive, RealName.ins.OverTime!.IsActive));
        // Of a full number only the birth date is kept: 110101199003070029 becomes
        // 000000199003070000.
        if (!asks)
            Assert.Equal("000000199003070000", Preferences.Get("IdentityCard", ""));
    }

    [Fact]
    public void A_minor_whose_hour_is_over_sees_what_he_is_asked_before_the_game_ends()
    {
        Content.AddGameFolders();
        Preferences.Set("REALNAME", 1);
        // Born in 2015, he is fifteen by the fixed clock, so the limits for minors apply to him.
        Preferences.Set("IdentityCard", "000000201501010000");
        ConfigDyncmicClient.ins = new() { ChildrenProtectionSwitch = true };
        RealName.AskWhereItIsWanted();
        Assert.True(RealName.ins!.OverTime!.IsActive);
        // Keeps the window from closing while the notice is up. The quit button must therefore
        // take the notice away first, or IsClosing would stay false.
        Window.HoldsOpen += () => RealName.ins.OverTime.IsActive;
        RealName.ins.quitButton!.Click();
        Assert.True(Window.IsClosing);
    }

    /// <summary>
    /// Gives the same bytes to whatever is asked and counts the calls.
    /// </summary>
    private sealed class Session(byte[] answer) : IIdentitySession
    {
        public int asked;

        public Task<byte[]> Ask(string server, ushort opcode, byte[] message)
        {
            asked++;
            return Task.FromResult(answer);
        }
    }

    /// <summary>
    /// Takes the place of the network below the HTTP client: it keeps the request and returns the
    /// given text and status at once.
    /// </summary>
    private sealed class Answers(List<HttpRequestMessage> asked, string text, HttpStatusCode status) : HttpMessageHandler
    {
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancel)
        {
            asked.Add(request);
            return Task.FromResult(new HttpResponseMessage(status) { Content = new StringContent(text) });
        }
    }
}
