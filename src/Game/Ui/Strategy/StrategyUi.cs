namespace Game;

/// <summary>
/// The map of orders: it covers the whole screen, and the player leads his own squad on it. A click sends the squad to a place, the other button
/// offers what can be done there.
/// </summary>
public sealed class StrategyUi : FrontScreen
{
    public enum MarkerType { Attack, Defend, Goto, EnterVehicle }

    private const int DROPDOWN_BUTTON_GOTO = 0, DROPDOWN_BUTTON_ATTACK = 1, DROPDOWN_BUTTON_DEFEND = 2, DROPDOWN_BUTTON_ENTER_VEHICLE = 3;
    private const float VEHICLE_RANGE = 10;

    public static StrategyUi? instance;

    /// <summary>The widget that shows the map. Markers on it are placed by fractions of its width and height.</summary>
    public RectTransform? strategyPanel;
    /// <summary>The marks of the place that the player has chosen, and of the place where his squad is sent.</summary>
    public Image? pointGraphic, squadOrderMarker;
    public SceneObject? pointDropdown;
    /// <summary>Hints: what orders do, and how a player without a squad gets one.</summary>
    public SceneObject? usual, lonely;
    /// <summary>The buttons of the menu, in this order: go there, attack, defend, get in.</summary>
    public Button[] dropdownButtons = [];
    public Button? regroupButton, closeButton;
    /// <summary>The icon for each <see cref="MarkerType"/>.</summary>
    public Sprite[] orderMarkers = [];

    [State] public Vector2 clickedPoint;
    [State] public Vector3 clickedWorldPoint;
    [State] public SpawnPoint? clickedSpawnPoint;
    [State] public Vehicle? clickedVehicle;
    /// <summary>Whether a place is chosen, and the menu open there.</summary>
    [State] public bool hasPoint;
    private Canvas canvas = null!;

    private static FpsActorController? Leader => FpsActorController.instance is { IsAlive: true, actor.dead: false } player ? player : null;

    protected override void OnCreated()
    {
        instance = this;
        canvas = Get<Canvas>()!;
        Widgets.Fill(this);
        squadOrderMarker!.Enabled = canvas.Enabled = false;
    }

    protected override void OnStarted()
    {
        if (MinimapUi.instance)
            MinimapUi.instance.strategyParent = strategyPanel;
        dropdownButtons[DROPDOWN_BUTTON_GOTO].Clicked += () => Order(leader => leader.SquadOrderGoto(clickedWorldPoint));
        dropdownButtons[DROPDOWN_BUTTON_ATTACK].Clicked += () => Order(leader => leader.SquadOrderAttack(clickedSpawnPoint!));
        dropdownButtons[DROPDOWN_BUTTON_DEFEND].Clicked += () => Order(leader => leader.SquadOrderDefend(clickedSpawnPoint!));
        dropdownButtons[DROPDOWN_BUTTON_ENTER_VEHICLE].Clicked += () => Order(leader => leader.SquadOrderEnterVehicle(clickedVehicle!));
        regroupButton!.Clicked += RegroupClicked;
        closeButton!.Clicked += Hide;
    }

    protected override void OnFrame()
    {
        if (!canvas.Enabled)
            return;
        pointGraphic!.Enabled = hasPoint;
        pointDropdown!.SetActive(hasPoint);
        if (hasPoint)
            ShowPointDropdown();
        var squad = Leader is { IsAlive: true, playerSquad: { members.Count: > 1 } own } ? own : null;
        usual!.SetActive(squad is not null);
        lonely!.SetActive(squad is null);
        squadOrderMarker!.Enabled = squad is { IsSentSomewhere: true };
    }

    public static bool IsOpen() => instance && instance.canvas.Enabled;
    public override bool IsShown => canvas.Enabled;

    /// <summary>
    /// Keeps most keys working while the map is open: the player can go on walking and driving, but not look around, aim or fire.
    /// </summary>
    public override bool Leaves(KestinInput.KeyBinds key) =>
        key is not (KestinInput.KeyBinds.AimX or KestinInput.KeyBinds.AimY or KestinInput.KeyBinds.Fire or KestinInput.KeyBinds.Aim);

    public override void GiveWay() => Hide();

    public override bool StepBack()
    {
        Hide();
        return true;
    }

    public static void Show()
    {
        if (!instance)
            return;
        instance.canvas.Enabled = true;
        instance.hasPoint = false;
        MinimapUi.PinToStrategyScreen();
    }

    public static void Hide()
    {
        if (!IsOpen())
            return;
        instance!.canvas.Enabled = false;
        MinimapUi.PinToIngameScreen();
    }

    /// <summary>Sends the squad where the player clicks.</summary>
    public void ClickedPoint(Vector2 mousePosition)
    {
        hasPoint = Leader && FindWorldPoint(mousePosition);
        Order(leader => leader.SquadOrderGoto(clickedWorldPoint));
    }

    public void OpenContextMenu(Vector2 mousePosition) => hasPoint = Leader && FindWorldPoint(mousePosition);

    /// <summary>Opens the menu for a place that the player sees in the level.</summary>
    public static void OpenContextMenuAtWorldPoint(Vector3 worldPosition)
    {
        if (!instance)
            return;
        instance.hasPoint = false;
        var place = MinimapCamera.WorldToNormalizedPosition(worldPosition);
        if (!Leader || place.X is <= 0 or >= 1 || place.Y is <= 0 or >= 1)
            return;
        instance.Choose(new Vector2(place.X, place.Y), worldPosition);
        instance.hasPoint = true;
    }

    private bool FindWorldPoint(Vector2 mousePosition)
    {
        var map = strategyPanel!.WorldRect;
        var place = new Vector2((mousePosition.X - map.X) / map.Width, (mousePosition.Y - map.Y) / map.Height);
        if (!MinimapCamera.instance || !Physics.Raycast(MinimapCamera.instance.camera.ViewportToRay(place), out var ground, mask: Masks.Level))
            return false;
        Choose(place, ground.Point);
        return true;
    }

    private void Choose(Vector2 place, Vector3 world)
    {
        (clickedPoint, clickedWorldPoint) = (place, world);
        var mark = pointGraphic!.RectTransform;
        (mark.AnchorMin, mark.AnchorMax, mark.AnchoredPosition) = (place, place, Vector2.Zero);
        // The menu opens towards the middle of the map.
        var menu = RectTransform.Of(pointDropdown!);
        menu.Pivot = new Vector2(place.X > 0.6f ? 1 : 0, place.Y > 0.4f ? 1 : 0);
        FindNearbyThings();
    }

    private void FindNearbyThings()
    {
        clickedSpawnPoint = Nearest(ActorManager.instance.spawnPoints.Where(point => point.IsInsideProtectRange(clickedWorldPoint)));
        clickedVehicle = Nearest(ActorManager.instance.vehicles.Where(MayTake));

        T? Nearest<T>(IEnumerable<T> things) where T : Component => things.MinBy(Distance);
    }

    private float Distance(Component thing) => (thing.Transform.Position - clickedWorldPoint).ToGround().Length();

    private bool MayTake(Vehicle vehicle) => !vehicle.dead && !vehicle.isLocked && vehicle.canBeTakenOverByPlayerSquad && !vehicle.IsFull()
        && vehicle is not Aircraft { isAirborne: true } && vehicle.ownerTeam != 1 - GameManager.PlayerTeam() && Distance(vehicle) < VEHICLE_RANGE;

    /// <summary>Offers what can be done at the chosen place now: while the player thinks about it, others take points and drive off.</summary>
    private void ShowPointDropdown()
    {
        var isOwn = clickedSpawnPoint && clickedSpawnPoint.owner == GameManager.PlayerTeam();
        dropdownButtons[DROPDOWN_BUTTON_ATTACK].Object.SetActive(clickedSpawnPoint && !isOwn);
        dropdownButtons[DROPDOWN_BUTTON_DEFEND].Object.SetActive(isOwn);
        dropdownButtons[DROPDOWN_BUTTON_ENTER_VEHICLE].Object.SetActive(clickedVehicle && MayTake(clickedVehicle));
    }

    private void Order(Action<FpsActorController> order)
    {
        if (hasPoint && Leader is { IsAlive: true } leader)
        {
            SquadPointUi.PlayCommitOrderQuick();
            order(leader);
        }
        hasPoint = false;
    }

    private void RegroupClicked()
    {
        hasPoint = true;
        Order(leader => leader.SquadOrderRegroup());
    }

    /// <summary>Marks the place on the map for as long as the squad is sent there.</summary>
    public static void SetSquadOrderMarker(Vector3 point, MarkerType type)
    {
        if (!instance)
            return;
        var marker = instance.squadOrderMarker!;
        marker.Sprite = instance.orderMarkers.ElementAtOrDefault((int)type);
        MinimapUi.PutOnMap(marker.RectTransform, point);
    }
}
