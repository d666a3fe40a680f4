namespace Game;

/// <summary>Loads the next level and shows the progress.</summary>
public sealed class LoadingScreen : Component
{
    /// <summary>Seconds for which the reason is shown when a map cannot be opened.</summary>
    private const float MESSAGE_SECONDS = 5;

    /// <summary>The bar that grows from left to right while the level loads.</summary>
    public RectTransform? loadingBar;
    public Text? title, status;
    /// <summary>Shows a picture of the battlefield that is being loaded, if there is one.</summary>
    public Image? land;
    private InstantActionMaps.MapEntry? entry;

    protected override void OnStarted()
    {
        entry = GameManager.instance.lastMapEntry;
        SetProgress(0);
        SetStatus("Finding Map");
        if (title && entry is not null)
            title.Value = multiLangConst.GetValue(entry.name);
        if (land && entry?.image is { } picture)
            land.Sprite = picture;
        Run(Load());
    }

    /// <summary>Moves the progress bar.</summary>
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

    /// <summary>
    /// The name of the level to load: that of the given entry, if its scene exists. Otherwise the battlefield that the player chose last in
    /// the menu, unless the game's configuration always wants the one on the coast.
    /// </summary>
    internal static string LevelFor(InstantActionMaps.MapEntry? entry)
    {
        if (entry is not null && Content.Find($"scenes/{entry.sceneName}.xml") is not null)
            return entry.sceneName;
        var isCoast = RunForever.ins.IsReviewMode || RunForever.ins.IsDazuRoFight || Preferences.Get("ChoseDiTu", 0) == 1;
        return isCoast ? "Sence_00" : "Sence_TPY";
    }

    private IEnumerator<Wait> Load()
    {
        using var steps = LoadLevel().GetEnumerator();
        while (true)
        {
            try
            {
                if (!steps.MoveNext())
                    yield break;
            }
            catch (Exception failure)
            {
                Log.Error($"{entry?.name}: {failure}");
                SetStatus(GameManager.Localized("无法打开这张地图。", "This map cannot be played. ")
                    + (failure is System.Text.Json.JsonException ? GameManager.Localized("文件已损坏。", "The file is damaged.") : failure.Message));
                break;
            }
            SetStatus(steps.Current.status);
            SetProgress(steps.Current.progress);
            LateTemplate.ReadNext();        // reads what the menu had no time for, because the player was quick
            yield return Wait.Frame;
        }
        yield return Wait.RealSeconds(MESSAGE_SECONDS);
        GameManager.ReturnToMenu();
    }

    private IEnumerable<SceneConstructionProgress> LoadLevel()
    {
        ReadAhead.Begin([.. LateTemplate.Unread, .. WeaponManager.instance.allWeapons.Select(weapon => weapon.template)]);
        foreach (var progress in entry is { isCustomMap: true } ? SceneConstructor.LoadingScreenWork(entry) : LoadBuiltInLevel())
            yield return progress;
    }

    private IEnumerable<SceneConstructionProgress> LoadBuiltInLevel()
    {
        const string text = "Starting Map";
        // A level that still has to be built is loaded beside this screen, which stays until the level is ready; any other level replaces the
        // screen.
        var load = Scenes.LoadInSteps(LevelFor(entry), scene => Constructs(scene) ? LoadMode.Additive : LoadMode.Single)
            ?? throw new FileNotFoundException("The level is missing.");
        while (!load.IsDone)
            yield return new(text, load.Progress);
        if (load.HasFailed)
            throw new InvalidDataException("The level is damaged.");
        foreach (var progress in SceneConstructor.FollowConstruction(load))
            yield return progress with { status = text };

        static bool Constructs(Scene scene) => scene.Roots.Any(root => root.GetInChildren<SceneConstructor>(includeInactive: true));
    }
}
