namespace Game;

/// <summary>Leads to the league's window from wherever a screen has it, and says how far the player is and how much waits there for him.</summary>
public sealed class LeagueButton : Component
{
    public Text? leagueLevel, waiting;
    public SceneObject? mark;
    private int shownLevel, shownWaiting = -1;

    protected override void OnCreated()
    {
        Widgets.Fill(this);
        Get<Button>()!.Clicked += SuperMatch.Open;
    }

    protected override void OnFrame()
    {
        // A battle counts kills for it; nobody tells of each.
        if (Clock.Frame % 15 != 0 && shownWaiting >= 0)
            return;
        var (level, count) = (LeagueRules.LevelAt(SuperMacthMangger.GetMacthExp()), LeagueRules.Waiting());
        if ((level, count) == (shownLevel, shownWaiting))
            return;
        (shownLevel, shownWaiting) = (level, count);
        leagueLevel!.Value = $"LV.{level}";
        mark!.SetActive(count > 0);
        waiting!.Value = $"{count}";
    }
}
