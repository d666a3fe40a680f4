namespace Game;

/// <summary>Shows the progress of today's league tasks at the end of a battle.</summary>
public sealed class LeagueSummary : Component
{
    public SceneObject? tasks;
    private int shownExperience;

    protected override void OnCreated() => Widgets.Fill(this);

    protected override void OnEnabled() => Show();

    protected override void OnFrame()
    {
        // The league's window opens over this one. Each task that the player claims there adds experience.
        if (SuperMacthMangger.GetMacthExp() != shownExperience)
            Show();
    }

    private void Show()
    {
        shownExperience = SuperMacthMangger.GetMacthExp();
        var signs = tasks!.Transform.Children;
        for (var task = 0; task < signs.Count; task++)
        {
            var (done, goal) = LeagueRules.Progress(task);
            signs[task].Find("Count")!.Get<Text>()!.Value = LeagueRules.IsClaimed(task) ? GameManager.Localized("已领取", "Claimed") : $"{done}/{goal}";
            signs[task].Find("Bar")!.Get<Image>()!.FillAmount = LeagueRules.IsClaimed(task) ? 1 : done / (float)goal;
        }
    }
}
