/*
 * Compares the day of the year with the one last stored, and clears the daily tasks when they
 * differ. The check runs on creation, when the window is restored, and from OnFrame once more than
 * five seconds have passed.
 */
namespace Game;

/// <summary>Notices by the player's clock that a new day has begun, and resets the tasks of the day.</summary>
public sealed class DailyMgr : Component
{
    private const string LAST_DAY = "lastDayOfYear";
    private const float CHECK_SECONDS = 5;

    private float lastCheckTime;

    protected override void OnCreated()
    {
        CheckRefresh();
        lastCheckTime = Clock.UnscaledTime;
        Window.Restored += CheckRefresh;
    }

    protected override void OnFrame()
    {
        if (Clock.UnscaledTime - lastCheckTime <= CHECK_SECONDS)
            return;
        lastCheckTime = Clock.UnscaledTime;
        CheckRefresh();
    }

    protected override void OnDestroyed() => Window.Restored -= CheckRefresh;

    public static void CheckRefresh()
    {
        var today = Clock.Now.DayOfYear;
        // The default -1 equals no day, so a first run also resets.
        if (Preferences.Get(LAST_DAY, -1) == today)
            return;
        // Not saved here: DeleteUpdateTaskData ends with Preferences.Save.
        Preferences.Set(LAST_DAY, today);
        RefreshData();
    }

    private static void RefreshData()
    {
        Log.Info("每日刷新的数据");
        SuperMacthMangger.DeleteUpdateTaskData();
    }
}
