namespace Game;

/// <summary>A button that opens the league's window. It shows the player's level there, and how many rewards wait for him.</summary>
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
        // Checks four times a second at 60 frames: no event is raised when a kill counts for the league.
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
