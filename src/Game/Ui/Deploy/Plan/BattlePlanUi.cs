namespace Game;

/// <summary>
/// The battle plan, the second tab of the loadout screen. On the map the player draws arrows from point to point to order attacks, and taps
/// points that his side should defend. Any squad may follow such an order.
/// </summary>
public sealed class BattlePlanUi : Component
{
    private const int PLAN_PRIORITY = 10;

    public static BattlePlanUi? instance;

    public SceneObject? tacticsPointPrefab, attackArrowPrefab, defendShieldPrefab;
    /// <summary>The widget that covers the map and holds the points and orders of the plan.</summary>
    public RectTransform? tacticsPanel;
    public Toggle? forceToggle;
    public Button? regroupButton;
    /// <summary>The plan's options beside the map, shown together with the plan.</summary>
    public SceneObject? options;
    [State] public TacticsPoint? dragSource, dragDestination;
    [State] public bool isDragging;
    private readonly Dictionary<Order, TacticsOrderIndicator> orderIndicator = [];
    private readonly Dictionary<SpawnPoint, TacticsPoint> tacticsPoints = [];
    private RectTransform? attackArrowPreview;
    /// <summary>The size of the map for which the arrows were last made.</summary>
    private Vector2 fittedSize;
    private Canvas uiCanvas = null!;

    protected override void OnCreated()
    {
        instance = this;
        uiCanvas = Get<Canvas>()!;
        Widgets.Fill(this);
        uiCanvas.Enabled = false;
    }

    protected override void OnStarted()
    {
        forceToggle!.Changed += OrderManager.SetForcePlayerOrders;
        regroupButton!.Clicked += Regroup;
    }

    /// <summary>Puts a handle over each spawn point on the map, from which the player can drag orders.</summary>
    public void Setup()
    {
        if (tacticsPoints.Count > 0)
            return;
        foreach (var spawn in ActorManager.instance.spawnPoints)
        {
            var point = tacticsPointPrefab!.Copy(tacticsPanel!.Object).Get<TacticsPoint>()!;
            point.Name = "Plan " + spawn.Name;
            point.spawnPoint = spawn;
            MinimapUi.PutOnMap(RectTransform.Of(point.Object), spawn.Transform.Position);
            tacticsPoints.Add(spawn, point);
        }
        attackArrowPreview = RectTransform.Of(attackArrowPrefab!.Copy(tacticsPanel!.Object));
        attackArrowPreview.Object.SetActive(false);
    }

    public void ShowCanvas()
    {
        if (uiCanvas.Enabled)
            return;
        Setup();
        Transform.SiblingIndex = Transform.Parent!.Children.Count - 1;      // the map was added later, and would cover the plan
        uiCanvas.Enabled = true;
        options!.SetActive(true);
    }

    public void HideCanvas()
    {
        uiCanvas.Enabled = false;
        options!.SetActive(false);
        isDragging = false;
    }

    public static void StartDragPoint(TacticsPoint point)
    {
        (instance!.dragSource, instance.isDragging) = (point, true);
        instance.attackArrowPreview!.Transform.SiblingIndex = instance.tacticsPanel!.Transform.Children.Count - 1;
    }

    public static void EndDrag()
    {
        if (instance!.isDragging && instance.dragSource is { IsAlive: true } source && instance.dragDestination is { IsAlive: true } destination)
            instance.Draw(source, destination);
        instance.isDragging = false;
    }

    public static void PointerEntered(TacticsPoint point) => instance!.dragDestination = point;

    public static void PointerExited(TacticsPoint point)
    {
        if (instance!.dragDestination == point)
            instance.dragDestination = null;
    }

    public static void RemoveOrder(Order order)
    {
        OrderManager.RemovePlayerOrder(order);
        if (instance!.orderIndicator.Remove(order, out var sign))
            sign.Object.Destroy();
    }

    /// <summary>Gives an order and draws it: to attack one point from another, or to hold a point when both are the same.</summary>
    private void Draw(TacticsPoint source, TacticsPoint destination)
    {
        var holds = source == destination;
        var order = new Order(holds ? Order.OrderType.Defend : Order.OrderType.Attack, source.spawnPoint!, destination.spawnPoint, enabled: true) { basePriority = PLAN_PRIORITY };
        OrderManager.AddPlayerOrder(order);
        var indicator = (holds ? defendShieldPrefab : attackArrowPrefab)!.Copy(tacticsPanel!.Object).Get<TacticsOrderIndicator>()!;
        indicator.order = order;
        orderIndicator.Add(order, indicator);
        Place(indicator);
    }

    private void Place(TacticsOrderIndicator indicator)
    {
        var (place, order) = (RectTransform.Of(indicator.Object), indicator.order!);
        var origin = PlaceOf(order.source);
        if (order.type == Order.OrderType.Defend)
            (place.AnchorMin, place.AnchorMax, place.AnchoredPosition) = (origin, origin, Vector2.Zero);
        else
            Stretch(place, origin, PlaceOf(order.target!));
    }

    private Vector2 PlaceOf(SpawnPoint point) => RectTransform.Of(tacticsPoints[point].Object).AnchorMin;

    private void Stretch(RectTransform arrow, Vector2 origin, Vector2 destination)
    {
        (arrow.AnchorMin, arrow.AnchorMax, arrow.AnchoredPosition) = (origin, origin, Vector2.Zero);
        var way = (destination - origin) * tacticsPanel!.Size;
        arrow.SizeDelta = arrow.SizeDelta with { X = way.Length() };
        arrow.Transform.LocalAngles = new Vector3(0, 0, MathF.Atan2(way.Y, way.X) * Maths.RadiansToDegrees);
    }

    protected override void OnFrame()
    {
        if (!uiCanvas.Enabled || !attackArrowPreview)
            return;
        if (fittedSize != tacticsPanel!.Size)
        {
            fittedSize = tacticsPanel.Size;
            foreach (var indicator in orderIndicator.Values)
                Place(indicator);
        }
        var isShown = isDragging && dragDestination != dragSource;
        attackArrowPreview.Object.SetActive(isShown);
        if (!isShown)
            return;
        var map = tacticsPanel.WorldRect;
        var pointer = (Input.MousePosition - new Vector2(map.X, map.Y)) / new Vector2(map.Width, map.Height);
        Stretch(attackArrowPreview, RectTransform.Of(dragSource!.Object).AnchorMin, dragDestination ? RectTransform.Of(dragDestination.Object).AnchorMin : pointer);
    }

    private static void Regroup()
    {
        if (FpsActorController.instance is { IsAlive: true, actor.dead: false } player)
            player.SquadOrderRegroup();
    }
}
