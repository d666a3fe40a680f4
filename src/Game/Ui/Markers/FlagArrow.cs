namespace Game;

/// <summary>Names a capture point over its flag, in the colour of its owner, while it is in view and no arrow leads there that names it too.</summary>
public sealed class FlagArrow : Component
{
    private const float NAME_WIDTH = 160, NAME_HEIGHT = 18;

    private static readonly Color neutral = new(0.42f, 0.42f, 0.42f);
    private static readonly List<FlagArrow> all = [];

    public Template? flagArrow;
    /// <summary>The signs over the battle, unless another place is named.</summary>
    public RectTransform? arrowParent;
    [State] public Image? m_flagArrow;
    private CapturePoint point = null!;
    private Text? label;
    private float distance;

    protected override void OnCreated() => point = GetInParents<CapturePoint>()!;
    protected override void OnEnabled() => all.Add(this);

    /// <summary>A point that is put out of play takes its name along.</summary>
    protected override void OnDisabled()
    {
        all.Remove(this);
        if (m_flagArrow)
            m_flagArrow.Object.SetActive(false);
    }

    protected override void OnLateFrame()
    {
        var camera = FpsActorController.ActiveCamera;
        if (!camera || !m_flagArrow && !MakeMark())
            return;
        m_flagArrow!.Color = ColorOf(point.owner);
        var place = camera.WorldToViewport(Transform.Position);
        var isInView = GameModeBase.instance is not { IsAlive: true, NamesFlags: false } && place is { X: >= 0 and <= 1, Y: >= 0 and <= 1, Z: > 0 } && !(ArrowsManager.ins && ArrowsManager.ins.LeadsTo(point));
        m_flagArrow.Object.SetActive(isInView);
        distance = isInView ? place.Z : float.MaxValue;
        if (!isInView)
            return;
        m_flagArrow.Transform.Position = camera.ViewportToScreen(place) with { Z = 0 };
        label!.Enabled = !IsCovered();
    }

    /// <summary>Two names in one place cannot be read: the nearer flag keeps its own.</summary>
    private bool IsCovered()
    {
        foreach (var other in all)
            if (other.distance < distance && other.m_flagArrow && IsClose(other.m_flagArrow.Transform.Position - m_flagArrow!.Transform.Position))
                return true;
        return false;
    }

    private static bool IsClose(Vector3 way) => MathF.Abs(way.X) < NAME_WIDTH && MathF.Abs(way.Y) < NAME_HEIGHT;

    internal static Color ColorOf(int owner) => owner switch { 0 => new Color(0, 0, 1), 1 => new Color(1, 0, 0), _ => neutral };

    /// <summary>The screens of a match are made after its level.</summary>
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

    private static string NameOf(CapturePoint point) =>
        point.pointName.Length > 0 ? multiLangConst.GetValue(point.pointName)
        : GameModeBase.ShowSpawn(point.shortName) is { Length: > 0 } name ? name : point.shortName;

    [ResetsStatics]
    private static void Reset() => all.Clear();
}
