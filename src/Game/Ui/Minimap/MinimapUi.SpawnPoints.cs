namespace Game;

/// <summary>Shows the spawn points on the map and lets the player choose where to spawn.</summary>
public sealed partial class MinimapUi
{
    private const float HIGHLIGHT = 0.2f, DISABLED = 0.6f, CORNER_SCALE = 0.55f, NEAR_EDGE = 0.15f, NAME_GAP = 4, NAME_MARGIN = 6;

    public SceneObject? minimapSpawnPointPrefab;
    public Sprite? spawnPointSprite, spawnPointSelectedSprite, spawnPointSelectedGhostSprite, spawnPointGhostSprite;
    public readonly Dictionary<SpawnPoint, Button> minimapSpawnPointButton = [];
    /// <summary>The markers on the player's screen that show him where the spawn points are.</summary>
    public readonly Dictionary<SpawnPoint, CapturePointArrow> spawnArrowCPA = [];
    [State] public SpawnPoint? selectedSpawnPoint;
    [State] public bool playerCanSelectSpawnPoint = true;
    private SpawnPoint? markedSpawnPoint;
    /// <summary>The size of the map for which the names were placed last.</summary>
    private Vector2 placedFor;

    public string ShowSpawn(string shortName) => GameModeBase.ShowSpawn(shortName);

    public void SelectSpawnPoint(SpawnPoint? spawnPoint)
    {
        selectedSpawnPoint = spawnPoint;
        UpdateSpawnPointButtons();
    }

    /// <summary>
    /// The point where the player will spawn next: the one that he has chosen, or else one at the front. Null while the screen on which he
    /// chooses is open.
    /// </summary>
    public static SpawnPoint? SelectedSpawnPoint()
    {
        if (!instance || LoadoutUi.IsOpen())
            return null;
        var chosen = instance.selectedSpawnPoint;
        if (!chosen)
            return FirstAtFront();
        var player = FpsActorController.instance;
        if (chosen.owner != GameManager.PlayerTeam() && player && player.actor.dead)
            LoadoutUi.Show(tactics: false);     // the place was lost meanwhile: the player may choose another
        return chosen;
    }

    /// <summary>Cancels the player's choice of a spawn point if his side has lost that point; he will then spawn at the front.</summary>
    /// <returns>The lost point; null if none was lost.</returns>
    internal SpawnPoint? LeaveLostPoint()
    {
        var chosen = selectedSpawnPoint;
        if (!chosen || chosen.owner == GameManager.PlayerTeam())
            return null;
        SelectSpawnPoint(null);
        return chosen;
    }

    public static void SetPlayerCanSelectSpawnPoint(bool active)
    {
        if (!instance)
            return;
        instance.playerCanSelectSpawnPoint = active;
        if (!active)
            instance.selectedSpawnPoint = null;
        UpdateSpawnPointButtons();
    }

    public static void OnNewSpawnPointSelected() => UpdateSpawnPointButtons();

    public static void UpdateSpawnPointButtons()
    {
        if (!instance)
            return;
        instance.markedSpawnPoint = instance.pinnedToIngameMap ? null : instance.NextSpawnPoint;
        foreach (var point in instance.minimapSpawnPointButton.Keys)
            UpdateSpawnPointButton(point);
    }

    public static void UpdateSpawnPointButton(SpawnPoint? point)
    {
        if (!instance || !point || !instance.minimapSpawnPointButton.TryGetValue(point, out var button))
            return;
        var color = ColorScheme.SignColor(point.owner);
        button.Colors = button.Colors with
        {
            Normal = color, Pressed = Color.White,
            Highlighted = new Color(color.R + HIGHLIGHT, color.G + HIGHLIGHT, color.B + HIGHLIGHT, color.A + 1),
            Disabled = new Color(color.R * DISABLED, color.G * DISABLED, color.B * DISABLED, color.A),
        };
        button.Interactable = instance.playerCanSelectSpawnPoint && !GameManager.IsSpectating() && point.owner == GameManager.PlayerTeam();
        button.Object.SetActive(point.IsActiveAndEnabled);
        button.GetInChildren<Text>(includeInactive: true)!.CrossFadeAlpha(1, 0, ignoreTimeScale: true);     // the enemy's places show their names, too
        button.Transform.Find("Chosen")!.Object.SetActive(point == instance.markedSpawnPoint);
        if (button.TargetGraphic is Image picture)
            picture.Sprite = instance.PictureOf(point);
        if (!instance.spawnArrowCPA.TryGetValue(point, out var arrow))
            return;
        arrow.pointImage!.Color = color;
        arrow.pointText!.Value = GameModeBase.PlaceName(point.shortName);
        arrow.pointStage = point.owner is not (0 or 1) ? GameManager.Localized("爭奪-", "Contest-")
            : point.owner == GameManager.PlayerTeam() ? GameManager.Localized("防守-", "Defensive-") : GameManager.Localized("攻佔-", "Storm and capture-");
    }

    /// <summary>The point where the player will spawn next: the one that he has chosen, or else one at the front.</summary>
    internal SpawnPoint? NextSpawnPoint => selectedSpawnPoint ? selectedSpawnPoint : FirstAtFront();

    private Sprite? PictureOf(SpawnPoint point)
    {
        var isChosen = point == markedSpawnPoint;
        if (point.isGhostSpawn)
            return isChosen ? spawnPointSelectedGhostSprite : spawnPointGhostSprite;
        return isChosen ? spawnPointSelectedSprite : spawnPointSprite;
    }

    private static SpawnPoint? FirstAtFront()
    {
        foreach (var point in ActorManager.instance.spawnPoints)
            if (point.owner == GameManager.PlayerTeam() && point.IsFrontLine())
                return point;
        return null;
    }

    private void AddButton(SpawnPoint point)
    {
        var made = minimapSpawnPointPrefab!.Copy(minimap!.Object);
        made.Name = point.Name;
        var rect = RectTransform.Of(made);
        PutOnMap(rect, point.Transform.Position);
        var button = made.Get<Button>()!;
        button.Clicked += () => SelectSpawnPoint(point);
        var name = button.GetInChildren<Text>(includeInactive: true)!;
        name.Value = GameModeBase.PlaceName(point.shortName);
        LabelOf(button).SetSize(0, name.PreferredWidth + 2 * NAME_MARGIN);
        minimapSpawnPointButton.Add(point, button);
        if (!ArrowsManager.ins)
            return;
        var arrow = ArrowsManager.ins.SetArrow(point);
        spawnArrowCPA.Add(point, arrow);
    }

    /// <summary>Puts each name below its point, or above it where it covers less of the others: a small map has little room between them.</summary>
    private void PlaceLabels()
    {
        placedFor = minimap!.RectTransform.Size;
        var labels = minimapSpawnPointButton.Values.Select(LabelOf).ToArray();
        foreach (var label in labels)
            PlaceLabel(label, isAbove: false);
        for (var round = 0; round < 2; round++)     // whoever moves later may make room for an earlier one
            foreach (var label in labels)
            {
                var (isAbove, covered) = (label.Pivot.Y == 0, Covered(label));
                if (covered == 0)
                    continue;
                PlaceLabel(label, !isAbove);
                if (Covered(label) >= covered)
                    PlaceLabel(label, isAbove);
            }

        float Covered(RectTransform label)
        {
            var (area, own) = (0f, label.WorldRect);
            foreach (var other in labels)
                if (other != label && own.Common(other.WorldRect) is var common)
                    area += common.Width * common.Height;
            return area;
        }
    }

    /// <summary>Puts a name below or above its point; near the left and right edge it doesn't leave the map.</summary>
    internal static void PlaceLabel(RectTransform label, bool isAbove)
    {
        var x = label.Parent!.AnchorMin.X;
        var room = MathF.Max(NEAR_EDGE, label.Size.X / 2 / label.Parent.Parent!.Size.X);
        var side = MathF.Min(x, 1 - x) >= room ? 0.5f : x < 0.5f ? 0 : 1;
        label.AnchorMin = label.AnchorMax = new Vector2(side, isAbove ? 1 : 0);
        label.Pivot = new Vector2(side, isAbove ? 0 : 1);
        label.AnchoredPosition = new Vector2(0, isAbove ? -NAME_GAP : NAME_GAP);
    }

    internal static RectTransform LabelOf(Button point) => RectTransform.Of(point.Transform.Find("Label")!.Object);

    private void ForgetButtons()
    {
        foreach (var button in minimapSpawnPointButton.Values)
            button.Object.Destroy();
        foreach (var arrow in spawnArrowCPA.Values)
            arrow.Object.Destroy();
        minimapSpawnPointButton.Clear();
        spawnArrowCPA.Clear();
        placedFor = default;
    }

    private float WidthInView => Window.Width / canvas.ScaleFactor;

    /// <summary>Makes the large map smaller in a small window, so that it doesn't cover the score.</summary>
    private void FitPicture()
    {
        fittedWidth = WidthInView;
        var isBelowScore = pinnedToIngameMap && !isSmallMap && fittedWidth / 2 - SCORE_REACH < LARGE;
        var place = minimap!.RectTransform;
        (place.AnchorMin, place.AnchorMax) = (Vector2.Zero, new Vector2(isBelowScore ? 1 - SCORE_FOOT / LARGE : 1));
    }

    /// <summary>
    /// Adapts the buttons of the spawn points to the size of the map. On the small map in the corner there is no room for names and large
    /// buttons.
    /// </summary>
    private void FitSigns()
    {
        FitPicture();
        foreach (var button in minimapSpawnPointButton.Values)
        {
            var hasName = button.GetInChildren<Text>(includeInactive: true)!.Value.Length > 0;      // authors may leave a point without one
            LabelOf(button).Object.SetActive(!IsInCorner && hasName);
            button.Transform.LocalScale = new Vector3(IsInCorner ? CORNER_SCALE : 1);
        }
    }
}
