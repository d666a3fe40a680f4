namespace Game;

/// <summary>A daily task: to play for a number of minutes without leaving the game. Time in the league's window counts, too.</summary>
public sealed class TimeTask : DailyTask
{
    public Text? curOnlineTime;
    private int shown;

    protected override int Index => 2;

    protected override void OnFrame()
    {
        if (shown != LeagueRules.Progress(Index).Done)
            Show();
    }

    protected override void SetText()
    {
        shown = LeagueRules.Progress(Index).Done;
        curOnlineTime!.Value = Words("在线时长", LeagueRules.IsClaimed(Index) ? SuperMacthMangger.MINUTES : shown, SuperMacthMangger.MINUTES, "分钟");
    }
}
