namespace Game;

/// <summary>Shows how far the next level has come, and loads it.</summary>
public sealed class LoadingScreen : Component
{
    /// <summary>Grows from the left edge of what it lies in to the right.</summary>
    public RectTransform? loadingBar;
    public Text? title, status;
    private InstantActionMaps.MapEntry? entry;

    protected override void OnStarted()
    {
        entry = GameManager.instance.lastMapEntry;
        SetProgress(0);
        SetStatus("Finding Map");
        if (title && entry is not null)
            title.Value = entry.name;
        Run(entry is { isCustomMap: true } ? BuildCustomLevel(entry) : LoadBuiltInLevel());
    }

    /// <summary>What only the last scene needed is let go.</summary>
    protected override void OnDisabled() => Content.ReleaseUnused();

    /// <param name="progress">0 to 1.</param>
    public void SetProgress(float progress)
    {
        if (loadingBar)
            loadingBar.AnchorMax = new Vector2(progress, 1);
    }

    public void SetStatus(string text)
    {
        if (status)
            status.Value = text;
    }

    /// <summary>The level that was asked for by its name, else the one that the player's choices lead to.</summary>
    internal static string LevelFor(InstantActionMaps.MapEntry? entry)
    {
        if (entry is not null && Content.Find($"scenes/{entry.sceneName}.xml") is not null)
            return entry.sceneName;
        var isCoast = RunForever.ins.IsReviewMode || RunForever.ins.IsDazuRoFight || Preferences.Get("ChoseDiTu", 0) == 1;
        return isCoast ? "Sence_00" : "Sence_TPY";
    }

    private IEnumerator<Wait> LoadBuiltInLevel()
    {
        var load = Scenes.LoadInSteps(LevelFor(entry));
        SetStatus("Starting Map");
        while (load is { IsDone: false })
        {
            SetProgress(load.Progress);
            yield return Wait.Frame;
        }
    }

    private IEnumerator<Wait> BuildCustomLevel(InstantActionMaps.MapEntry map)
    {
        foreach (var step in SceneConstructor.LoadingScreenWork(map))
        {
            SetStatus(step.status);
            SetProgress(step.progress);
            yield return Wait.Frame;
        }
    }
}
