namespace Game;

/// <summary>
/// Shows a marker with the name of a capture point over its flag, in the colour of its owner. The marker is hidden while the flag is out of
/// view, or while an arrow with the same name leads there.
/// </summary>
public sealed class FlagArrow : Component
{
    private static readonly Vector2 signSize = new(18, 18), nameSize = new(150, 18), nameOffset = new(0, 20);
    private static readonly Color neutral = new(0.42f, 0.42f, 0.42f);
    private static readonly List<FlagArrow> all = [];

    public Template? flagArrow;
    /// <summary>The widget that holds the name; null puts it among the markers of <see cref="ArrowsManager"/>.</summary>
    public RectTransform? arrowParent;
    [State] public Image? m_flagArrow;
    private CapturePoint point = null!;
    private Text? label;
    private float distance;

    protected override void OnCreated() => point = GetInParents<CapturePoint>()!;
    protected override void OnEnabled() => all.Add(this);

    /// <summary>Hides the name when the point is put out of play.</summary>
    protected override void OnDisabled()
    {
        all.Remove(this);
        if (m_flagArrow)
            m_flagArrow.Object.SetActive(false);
    }

    /// <summary>Places the names of all flags in view, the nearest first.</summary>
    internal static void PlaceAll(Camera camera, SignRoom room)
    {
        foreach (var flag in all)
            flag.Measure(camera);
        all.Sort(static (a, b) => a.distance.CompareTo(b.distance));
        foreach (var flag in all)
            if (flag.distance < float.MaxValue)
                flag.Place(camera, room);
    }

    private void Measure(Camera camera)
    {
        distance = float.MaxValue;
        if (!m_flagArrow && !MakeMark())
            return;
        m_flagArrow!.Color = ColorOf(point.owner);
        var place = camera.WorldToViewport(Transform.Position);
        var isInView = GameModeBase.instance is not { IsAlive: true, NamesFlags: false } && place is { X: >= 0 and <= 1, Y: >= 0 and <= 1, Z: > 0 } && !ArrowsManager.ins!.LeadsTo(point);
        m_flagArrow.Object.SetActive(isInView);
        if (isInView)
            distance = place.Z;
    }

    private void Place(Camera camera, SignRoom room)
    {
        var place = camera.WorldToScreen(Transform.Position);
        m_flagArrow!.Transform.Position = place with { Z = 0 };
        var middle = new Vector2(place.X, place.Y);
        var hasRoom = !room.IsInMiddle(middle) && room.Take(middle, signSize);
        m_flagArrow.Color = m_flagArrow.Color with { A = hasRoom ? 1 : 0.35f };
        label!.Enabled = hasRoom && room.TextsLeft > 0 && room.Take(middle + nameOffset * m_flagArrow.RectTransform.Canvas!.ScaleFactor, nameSize);
        if (label.Enabled)
            room.TextsLeft--;
    }

    internal static Color ColorOf(int owner) => owner is 0 or 1 ? ColorScheme.SignColor(owner) : neutral;

    /// <summary>
    /// Makes the widget with the name when it is first needed. Returns false while the canvas for it does not exist: the screens of a match
    /// are made after its level.
    /// </summary>
    private bool MakeMark()
    {
        if (!arrowParent && ArrowsManager.ins)
            arrowParent = RectTransform.Of(ArrowsManager.ins.Object);
        if (!arrowParent || flagArrow is null)
            return false;
        m_flagArrow = flagArrow.Make(arrowParent.Object).Get<Image>();
        label = m_flagArrow!.GetInChildren<Text>();
        label!.Value = NameOf(point);
        return true;
    }

    /// <summary>The name of a point. On players' own maps it is what the map's author has written.</summary>
    internal static string NameOf(SpawnPoint point) =>
        point is CapturePoint { pointName.Length: > 0 } named ? multiLangConst.GetValue(named.pointName)
        : GameModeBase.PlaceName(point.shortName);

    [ResetsStatics]
    private static void Reset() => all.Clear();
}
