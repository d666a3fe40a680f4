namespace Game;

/// <summary>
/// The one map of a match, with the marks on it. It is shown in the corner of the player's view, on the loadout screen or on the map of
/// orders, and takes its marks along.
/// </summary>
public sealed partial class MinimapUi : Component
{
    private const float SMALL = 200, LARGE = 435, MARGIN = 15, SCORE_REACH = 300, SCORE_FOOT = 82;

    public static MinimapUi? instance;

    /// <summary>The picture of the level; buttons and blips are its children.</summary>
    public RawImage? minimap;
    public RectTransform? strategyParent, loadoutParent, ingameParent;
    /// <summary>The frame of the map in the corner, which <see cref="ChangeMiniMap"/> makes larger and smaller.</summary>
    public RectTransform? miniMapParent;
    public SceneObject? actorBlipPrefab, vehicleBlipPrefab, taskBlipPrefab;
    [State] public bool isSmallMap = true, pinnedToIngameMap = true;
    /// <summary>How far the map in the corner has opened: 1 while it is large, 0 while it is small.</summary>
    public float minimapOpenness;
    private Canvas canvas = null!, ownCanvas = null!;
    /// <summary>The width of the window for which picture and buttons were last fitted.</summary>
    private float fittedWidth;
    private TimedAction markAction = new(0.03f, unscaledTime: true);

    /// <summary>Whether the map is on the screen at all: only then its marks need to move.</summary>
    internal static bool IsSeen { get; private set; }

    /// <summary>Whether the map is the small one in the corner of the player's view.</summary>
    internal static bool IsInCorner => instance is { IsAlive: true, pinnedToIngameMap: true, isSmallMap: true };

    /// <summary>How far the map in the corner reaches to the right and down. Markers stay clear of it.</summary>
    internal static Vector2 Reach =>
        !instance ? default : instance.isSmallMap ? new Vector2(SMALL + MARGIN) : new Vector2(LARGE * instance.minimap!.RectTransform.AnchorMax.X, LARGE);

    /// <summary>The left edge, in pixels, of the map while a screen shows it; null while it is in the corner.</summary>
    internal static float? EdgeOnScreen => instance is { IsAlive: true, pinnedToIngameMap: false } ? instance.minimap!.RectTransform.WorldRect.X : null;

    /// <summary>
    /// Whether the marks move in this frame. Thirty times a second is more than anyone can see on a map, and a thousand marks are much work
    /// to move and to draw.
    /// </summary>
    internal static bool MovesMarks { get; private set; }

    /// <summary>Degrees by which the picture is turned against north.</summary>
    internal static float NorthAngle { get; private set; }

    protected override void OnCreated()
    {
        instance = this;
        canvas = Get<Canvas>()!;
        Widgets.Fill(this);
        ownCanvas = minimap!.Get<Canvas>()!;
        MatchEvents.Listen<ActorCreated>(Audience.Screens, Mark);
        MatchEvents.Listen<VehicleSpawned>(Audience.Screens, Mark);
        MatchEvents.Listen<PointChangedOwner>(Audience.Screens, Repaint);
        MatchEvents.Listen<SpawnPointChanged>(Audience.Screens, Repaint);
    }

    protected override void OnStarted()
    {
        SetupMinimap();
        UpdateSpawnPointButtons();
        miniMapParent = ingameParent;
    }

    protected override void OnFrame()
    {
        canvas.Enabled = GameManager.IsSpectating() ? GameManager.instance.hudEnabled : IngameUi.IsShown;
        IsSeen = ownCanvas.IsShown;
        MovesMarks = markAction.TrueDone();
        if (MovesMarks)
            markAction.Start();
        if (!pinnedToIngameMap && markedSpawnPoint != NextSpawnPoint)
            UpdateSpawnPointButtons();      // the front has moved
        if (!IsInCorner && placedFor != minimap!.RectTransform.Size)
            PlaceLabels();
        if (pinnedToIngameMap && KestinInput.GetButtonDown(KestinInput.KeyBinds.Map))
            ChangeMiniMap();
        else if (fittedWidth != WidthInView)
            FitSigns();
    }

    public void SetupMinimap()
    {
        ForgetButtons();
        var found = Scenes.Find<MinimapCamera>();
        minimap!.Enabled = found;       // without a picture it would be a white sheet
        if (!found)
        {
            Log.Warning("No minimap camera found!");
            return;
        }
        minimap.Texture = found.minimapRenderTexture;
        // The camera looks straight down, so its yaw says nothing: the direction that is up in the picture does.
        var up = found.camera.Transform.Up;
        NorthAngle = MathF.Atan2(up.X, up.Z) * Maths.RadiansToDegrees;
        foreach (var point in ActorManager.instance.spawnPoints)
            AddButton(point);
        UpdateSpawnPointButtons();
    }

    public static void PinToStrategyScreen() => Pin(instance ? instance.strategyParent : null, inGame: false);
    public static void PinToLoadoutScreen() => Pin(instance ? instance.loadoutParent : null, inGame: false);
    public static void PinToIngameScreen() => Pin(instance ? instance.ingameParent : null, inGame: true);

    private static void Pin(RectTransform? parent, bool inGame)
    {
        if (!parent)
            return;
        instance!.minimap!.Transform.SetParent(parent.Transform, keepPlace: false);
        instance.pinnedToIngameMap = inGame;
        instance.FitSigns();
        UpdateSpawnPointButtons();
    }

    /// <summary>Whether the map is large enough to show objectives.</summary>
    public static bool DrawObjectiveMarkersOnMinimap() =>
        instance && (instance.pinnedToIngameMap ? instance.minimapOpenness > 0.99f : instance.minimap!.Object.IsActive);

    /// <summary>Switches between a small map in the corner and a large one.</summary>
    public void ChangeMiniMap()
    {
        var size = isSmallMap ? LARGE : SMALL;
        // The parent is placed by its lower right corner.
        miniMapParent!.AnchoredPosition = isSmallMap ? new Vector2(LARGE, -LARGE) : new Vector2(SMALL + MARGIN, -SMALL - MARGIN);
        miniMapParent.SizeDelta = new Vector2(size);
        if (isSmallMap)
            MatchEvents.Raise(new PlayerPaused());
        isSmallMap = !isSmallMap;
        minimapOpenness = isSmallMap ? 0 : 1;
        FitSigns();
    }

    private void Mark(ActorCreated created) => AddActorBlip(created.Actor);
    private void Mark(VehicleSpawned spawned) => AddVehicleBlip(spawned.Vehicle);
    private void Repaint(PointChangedOwner change) => UpdateSpawnPointButtons();
    private void Repaint(SpawnPointChanged change) => UpdateSpawnPointButton(change.Point);

    public static void AddActorBlip(Actor actor)
    {
        if (instance && instance.actorBlipPrefab)
            instance.actorBlipPrefab.Copy(instance.minimap!.Object).Get<ActorBlip>()!.SetActor(actor, useSight: !actor.aiControlled);
    }

    public static void AddVehicleBlip(Vehicle vehicle)
    {
        if (instance && instance.vehicleBlipPrefab)
            instance.vehicleBlipPrefab.Copy(instance.minimap!.Object).Get<VehicleBlip>()!.SetVehicle(vehicle);
    }

    public static void AddTaskBlip(ObjectiveEntry task)
    {
        if (instance && instance.taskBlipPrefab)
            instance.taskBlipPrefab.Copy(instance.minimap!.Object).Get<TaskBlip>()!.task = task;
    }

    /// <summary>Puts a picture at a fixed place on the map. The place runs from 0 to 1 across the map.</summary>
    public static RawImage? AddGenericBlip(Texture texture, Vector2 normalizedPosition, Vector2 size)
    {
        if (!instance)
            return null;
        var blip = Widgets.Add<RawImage>(instance.minimap!, "Scripted Blip");
        (blip.Texture, blip.RaycastTarget) = (texture, false);
        var place = blip.RectTransform;
        place.AnchorMin = place.AnchorMax = normalizedPosition;
        (place.SizeDelta, place.AnchoredPosition) = (size, Vector2.Zero);
        return blip;
    }

    public static RawImage? AddGenericBlipWorld(Texture texture, Vector3 worldPosition, Vector2 size)
    {
        var place = MinimapCamera.WorldToNormalizedPosition(worldPosition);
        return AddGenericBlip(texture, new Vector2(place.X, place.Y), size);
    }

    /// <summary>Moves a widget to where a place of the world lies on the map. Its parent covers a picture of the whole map.</summary>
    internal static void PutOnMap(RectTransform widget, Vector3 worldPosition)
    {
        var place = MinimapCamera.WorldToNormalizedPosition(worldPosition);
        widget.AnchorMin = widget.AnchorMax = new Vector2(place.X, place.Y);
        widget.AnchoredPosition = Vector2.Zero;
    }

    [ResetsStatics]
    private static void Reset()
    {
        instance = null;
        (IsSeen, MovesMarks, NorthAngle) = (false, false, 0);
    }
}
