namespace Game;

/// <summary>Names a capture point over its flag, in the colour of its owner, while it is in view.</summary>
public sealed class FlagArrow : Component
{
    private static readonly Color neutral = new(0.42f, 0.42f, 0.42f);

    public Template? flagArrow;
    /// <summary>The signs over the battle, unless another place is named.</summary>
    public RectTransform? arrowParent;
    [State] public Image? m_flagArrow;
    private CapturePoint point = null!;

    protected override void OnCreated() => point = Get<CapturePoint>()!;

    protected override void OnLateFrame()
    {
        var camera = FpsActorController.ActiveCamera;
        if (!camera || !m_flagArrow && !MakeMark())
            return;
        m_flagArrow!.Color = ColorOf(point.owner);
        var place = camera.WorldToViewport(Transform.Position);
        var isInView = place is { X: >= 0 and <= 1, Y: >= 0 and <= 1, Z: > 0 };
        m_flagArrow.Object.SetActive(isInView);
        if (isInView)
            m_flagArrow.Transform.Position = camera.ViewportToScreen(place) with { Z = 0 };
    }

    internal static Color ColorOf(int owner) => owner switch { 0 => new Color(0, 0, 1), 1 => new Color(1, 0, 0), _ => neutral };

    /// <summary>The screens of a match are made after its level.</summary>
    private bool MakeMark()
    {
        if (!arrowParent && ArrowsManager.ins)
            arrowParent = RectTransform.Of(ArrowsManager.ins.Object);
        if (!arrowParent || flagArrow is null)
            return false;
        m_flagArrow = flagArrow.Make(arrowParent.Object).Get<Image>();
        m_flagArrow!.GetInChildren<Text>()!.Value = multiLangConst.GetValue(point.pointName);
        return true;
    }
}
