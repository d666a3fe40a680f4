namespace Game;

/// <summary>Shows how far the next level has come, and loads it.</summary>
public sealed partial class LoadingScreen : Component
{
    /// <summary>0 to 1.</summary>
    public float progress { get; private set; }
    public string status { get; private set; } = "";

    protected override void OnStarted()
    {
        SetProgress(0);
        SetStatus("Finding Map");
        if (GameManager.instance.lastMapEntry is { isCustomMap: true } entry)
            Run(BuildCustomLevel(entry));
        else
            Run(LoadBuiltInLevel());
    }

    protected override void OnDisabled() => Content.Forget();

    public void SetProgress(float value) => progress = value;
    public void SetStatus(string text) => status = text;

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
        var load = Scenes.LoadInSteps(LevelFor(GameManager.instance.lastMapEntry));
        SetStatus("Starting Map");
        while (load is { IsDone: false })
        {
            SetProgress(load.Progress);
            yield return Wait.Frame;
        }
    }

    private IEnumerator<Wait> BuildCustomLevel(InstantActionMaps.MapEntry entry)
    {
        foreach (var step in SceneConstructor.LoadingScreenWork(entry))
        {
            SetStatus(step.status);
            SetProgress(step.progress);
            yield return Wait.Frame;
        }
    }
}
