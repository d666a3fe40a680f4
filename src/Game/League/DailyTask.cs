namespace Game;

/// <summary>A task of the day in the league's window: its progress, and the button that claims the reward.</summary>
public abstract class DailyTask : Component
{
    public Button? receiveBtn;
    public SceneObject? receiveImg;
    public Image? bar;

    /// <summary>The number of the task in the window, from 0 on.</summary>
    protected abstract int Index { get; }
    protected abstract void SetText();

    protected override void OnCreated()
    {
        Widgets.Fill(this);
        receiveBtn!.Clicked += () => GetInParents<SuperMatch>()!.OnClickGetTaskExpShowMsg(Index);
    }

    protected override void OnEnabled() => Show();

    public void Show()
    {
        receiveImg!.SetActive(false);
        receiveBtn!.Object.SetActive(false);
        if (LeagueRules.IsDone(Index) || LeagueRules.IsClaimed(Index))
            CompleteTask();
        SetText();
        var (done, goal) = LeagueRules.Progress(Index);
        bar!.FillAmount = LeagueRules.IsClaimed(Index) ? 1 : done / (float)goal;
    }

    /// <summary>Shows that the task is done, and offers the reward if it has not been claimed yet.</summary>
    private void CompleteTask()
    {
        receiveImg!.SetActive(LeagueRules.IsClaimed(Index));
        receiveBtn!.Object.SetActive(!LeagueRules.IsClaimed(Index));
    }

    protected static string Words(string what, int done, int goal, string unit) => $"{multiLangConst.GetValue(what)}({done}/{goal}){multiLangConst.GetValue(unit)}";
}
