namespace Game;

/// <summary>
/// The screen on which the player chooses the owner of each spawn point before a match. Points can also be neutral, or left out of the match.
/// </summary>
public sealed class ConfigFlagsUi : FrontScreen
{
    public enum FlagMode { Neutral, Blue, Red, Disabled }

    public static bool isVisible;

    public RectTransform? panel;
    public RawImage? minimapImage;
    public SceneObject? buttonPrefab;
    public Button? resetButton, startButton;
    /// <summary>A message that the battle cannot start because a side has no spawn point.</summary>
    public SceneObject? missing;
    public SpawnPoint[] spawnPoints = [];
    public readonly Dictionary<SpawnPoint, FlagMode> spawnMode = [];
    public readonly Dictionary<SpawnPoint, Button> spawnPointButton = [];

    public static bool IsOpen() => isVisible;

    protected override void OnCreated()
    {
        Widgets.Fill(this);
        spawnPoints = [.. Scenes.FindAll<SpawnPoint>()];
        minimapImage!.Texture = MinimapCamera.GetTexture();
        foreach (var point in spawnPoints)
        {
            spawnMode[point] = FirstMode(point);
            AddButton(point);
        }
        AllowStart();
        resetButton!.Clicked += Reset;
        startButton!.Clicked += StartMatch;
    }

    /// <summary>Places the names: only now the map has its size.</summary>
    protected override void OnStarted()
    {
        foreach (var button in spawnPointButton.Values)
            MinimapUi.PlaceLabel(MinimapUi.LabelOf(button), isAbove: false);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        isVisible = true;
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        isVisible = false;
    }

    public void Reset()
    {
        Log.Info("Reset!");
        foreach (var point in spawnPoints)
        {
            spawnMode[point] = FirstMode(point);
            UpdateButtonGraphic(point);
        }
        AllowStart();
    }

    /// <summary>
    /// Allows the battle to start only if each side has a spawn point. A side without one would have no soldiers, and the battle would never end.
    /// </summary>
    private void AllowStart()
    {
        startButton!.Interactable = spawnMode.ContainsValue(FlagMode.Blue) && spawnMode.ContainsValue(FlagMode.Red);
        missing!.SetActive(!startButton.Interactable);
    }

    public void UpdateButtonGraphic(SpawnPoint point) => spawnPointButton[point].Get<Image>()!.Color = spawnMode[point] switch
    {
        FlagMode.Neutral => ColorScheme.SignColor(-1),
        FlagMode.Blue => ColorScheme.SignColor(0),
        FlagMode.Red => ColorScheme.SignColor(1),
        _ => new Color(0.2f, 0.2f, 0.2f, 0.5f),
    };

    /// <summary>Gives each spawn point to the side chosen for it. After that the player chooses where he spawns.</summary>
    public void StartMatch()
    {
        if (GameModeBase.instance)
            GameModeBase.instance.UseConfiguredFlags(spawnMode);
        MinimapUi.UpdateSpawnPointButtons();
        Object.SetActive(false);
        Object.Destroy();
        if (LoadoutUi.instance)
            LoadoutUi.instance.SetupGameUi();
    }

    private static FlagMode FirstMode(SpawnPoint point) => !point.IsActiveAndEnabled ? FlagMode.Disabled : point.defaultOwner switch
    {
        SpawnPoint.Team.Blue => FlagMode.Blue,
        SpawnPoint.Team.Red => FlagMode.Red,
        _ => FlagMode.Neutral,
    };

    private void AddButton(SpawnPoint point)
    {
        var button = buttonPrefab!.Copy(panel!.Object).Get<Button>()!;
        button.Name = point.Name;
        MinimapUi.PutOnMap(RectTransform.Of(button.Object), point.Transform.Position);
        button.GetInChildren<Text>()!.Value = FlagArrow.NameOf(point);
        button.Clicked += () =>
        {
            spawnMode[point] = (FlagMode)(((int)spawnMode[point] + 1) % 4);
            UpdateButtonGraphic(point);
            AllowStart();
        };
        spawnPointButton[point] = button;
        UpdateButtonGraphic(point);
    }

    [ResetsStatics]
    private static void Forget() => isVisible = false;
}
