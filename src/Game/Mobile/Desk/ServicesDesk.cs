/*
 * Builds a debug panel from a table of buttons and keeps a text about the state of the services up
 * to date. OpenIfWanted makes the screen, OnCreated turns the rows of Subjects into buttons, and
 * OnFrame writes down what Facts yields while the panel is open. Buttons and Facts share the
 * static fields simulated and bridge, which stay null until a button switches the simulation on,
 * so code that reads them has to allow for null.
 */
using System.Text;

namespace Game;

/// <summary>
/// A debug screen for the online services, such as advertisements and the league: it shows and changes their state, and has buttons for
/// functions that the game itself never calls. It exists only after the start option "-desk", and never shows personal data.
/// </summary>
public sealed partial class ServicesDesk : Component
{
    public const string OPTION = "-desk";

    public static ServicesDesk? instance;

    public Button? deskButton;
    public SceneObject? panel, rows, rowPrefab, buttonPrefab;
    public Text? status;
    private readonly StringBuilder text = new();

    /// <summary>Creates this screen if the start option asks for it. Called before the services start, so that they use its settings.</summary>
    public static void OpenIfWanted()
    {
        if (Startup.Arguments.Contains(OPTION))
            Content.Load<Template>("screens/desk/desk")?.Make();
    }

    protected override void OnCreated()
    {
        instance = this;
        Scenes.Keep(Object);
        // The widget fields are used from the next line on, so this has to come first.
        Widgets.Fill(this);
        deskButton!.Clicked += () => panel!.SetActive(!panel.IsActive);
        foreach (var (title, entries) in Subjects())
        {
            var row = rowPrefab!.Copy(rows);
            row.SetActive(true);
            row.GetInChildren<Text>()!.Value = title;
            foreach (var (label, press) in entries)
            {
                var button = buttonPrefab!.Copy(row.Transform.Find("Buttons")!.Object);
                button.SetActive(true);
                // EraseAll finds its button by this name, which stays the same while the caption
                // changes; renaming that entry means changing the search too.
                button.Name = label;
                button.GetInChildren<Text>()!.Value = label;
                button.Get<Button>()!.Clicked += press;
            }
        }
        panel!.SetActive(false);
    }

    protected override void OnFrame()
    {
        // The text is rebuilt on each tenth frame only, so a change may show a few frames late.
        if (!panel!.IsActive || Clock.Frame % 10 != 0)
            return;
        text.Clear();
        foreach (var (name, value) in Facts())
            text.Append(name).Append(": ").Append(value).Append('\n');
        status!.Value = text.ToString();
    }

    /// <summary>
    /// OnCreated calls this once, so the set of buttons is fixed, while their actions look up the
    /// current state when clicked. MoveClock gets hours: 24 for a day, 24 * 30 = 720 for a month of
    /// thirty days.
    /// </summary>
    private IEnumerable<(string Title, (string Label, Action Press)[] Entries)> Subjects() =>
    [
        ("Adverts", Adverts()),
        ("Next advert", Outcomes()),
        ("Networks", Networks()),
        ("Networks by order", Orders()),
        ("Identity", Identity()),
        ("Clock", [("Day +1", () => DirectedLeague.MoveClock(24)), ("Day -1", () => DirectedLeague.MoveClock(-24)), ("Month +1", () => DirectedLeague.MoveClock(24 * 30))]),
        ("Configuration", [("Game's own", () => Configure("services/configuration")), ("Broken", () => RunForever.ins.Install(static () => "{")), ("Experience +100", () => RunForever.SetExperience(100))]),
        ("Cheats", Cheats()),
        ("Network", [("Gone", Tips.ShowTipWord), ("Look for it", Tips.StopTipWord), ("Ask for the page", RunForever.CheckNetCondition)]),
        ("Newer edition", [("Is out", () => (RunForever.ins.VersionOut, RunForever.ins.TipWord) = (true, "There is a newer edition.")), ("Is not", () => RunForever.ins.VersionOut = false)]),
        ("Match", [("Blue wins", () => VictoryUi.EndGame(0, allowContinueBattle: true)), ("Red wins", () => VictoryUi.EndGame(1, allowContinueBattle: true))]),
        ("Stored things", [("Erase all", EraseAll)]),
    ];

    /// <summary>
    /// Runs anew for each refresh, so the values are current; without a bridge the list of calls is
    /// simply empty.
    /// </summary>
    private static IEnumerable<(string, object)> Facts()
    {
        var hub = RunForever.ins;
        yield return ("Adverts", simulated is null ? "none" : $"simulated, ready {hub.IsInitGAD}, next {string.Join(", ", simulated.next)}");
        yield return ("Rewards need an advert", RewardGate.MustWatch);
        yield return ("Configuration failed", RunForever.NetError);
        yield return ("Date", Clock.Now.ToString("yyyy-MM-dd HH:mm"));
        yield return ("League", $"{SuperMacthMangger.GetMacthExp()}, {SuperMacthMangger.instance!.OnlineMin} min");
        yield return ("Title", RunForever.GetLevelTitle());
        foreach (var call in bridge?.log ?? [])
            yield return ("Call", call);
    }

    /// <summary>
    /// Hands over a function instead of the text, so a missing document throws only when that
    /// function runs.
    /// </summary>
    internal static void Configure(string document) => RunForever.ins.Install(() => File.ReadAllText(Content.Find(document + ".json") ?? throw new FileNotFoundException(document)));

    /// <summary>Erases all stored settings and progress. The first click only asks whether the player is sure.</summary>
    private void EraseAll()
    {
        var button = rows!.GetAllInChildren<Button>().Find(found => found.Name == "Erase all")!.GetInChildren<Text>()!;
        const string sure = "Really?";
        if (button.Value == sure)
        {
            Preferences.RemoveAll();
            Preferences.Save();
        }
        // The caption is the only memory of the first click: "Erase all" becomes "Really?", and
        // the click that erases turns it back.
        button.Value = button.Value == sure ? "Erase all" : sure;
    }

    private (string, Action)[] Cheats()
    {
        // Adds the component even if no cheat is ever used; all six buttons act on this one.
        var keys = Object.Add<SuperKey>();
        return
        [
            ("Takes no damage", () => keys.isTakeDamage = !keys.isTakeDamage), ("Endless rounds", () => keys.isInfiniteAmmo = !keys.isInfiniteAmmo),
            ("Fast legs", () => keys.isFastMovement = !keys.isFastMovement), ("Fast clock", () => keys.isFastTimeScale = !keys.isFastTimeScale),
            ("Next weapon", () => keys.TestGiveEntryToPlayer(add: true)), ("Last weapon", () => keys.TestGiveEntryToPlayer(add: false)),
        ];
    }

    [ResetsStatics]
    private static void Reset() => (instance, simulated, bridge) = (null, null, null);
}
