namespace Game;

/// <summary>
/// Shows information about one place on the campaign's map, and follows that place over the screen: its name, what can be recruited there, or a
/// card with its description, its yield and the button that starts a march there.
/// </summary>
[Order(LateFrame = FrameOrder.LateMainCamera + 1)]
public sealed class LevelHighlightPanel : Component
{
    private const float NORTH = 0.2f, EDGE = 8, BAR = 62, NOTE = 152, BESIDE = 0.13f, FULL_WIDTH = 290, MARCH_WIDTH = 190, MARCH_HEIGHT = 100;
    private static readonly Vector3 nameBefore = new(0, 0, -0.115f), nameBehind = new(0, 0.06f, 0.09f), infoAbove = new(0, 0.13f, 0), infoBefore = new(0, 0, -0.1f);

    public Graphic[] backgroundGraphics = [];
    public Text? nameText, titleText, descriptionText, recruitText;
    /// <summary>The text that says why nobody can be recruited here now.</summary>
    public Text? reasonText;
    public Image? image;
    public SceneObject? nameTag, highlightContainer, recruitContainer;
    public Button? recruitButton, commitButton;
    [State] public LevelClickable level = null!;

    private View view;
    private Vector3 marchOffset;
    private int shownRecruits = -1;

    /// <summary>Whether the place lies so far north that the upper edge of the window is near: then texts stand below the place.</summary>
    private bool IsNorthern => level.Transform.LocalPosition.Z > NORTH;

    private enum View { Hidden, Recruit, Full, March }

    public void Setup(LevelClickable shown)
    {
        Widgets.Fill(this);
        level = shown;
        var color = Color.Lerp(ColorScheme.SignColor(level.defaultOwner), Color.Black, 0.8f) with { A = 0.98f };
        foreach (var graphic in backgroundGraphics)
            graphic.Color = color;
        image!.Sprite = level.displayImage;
        recruitButton!.Clicked += () => ConquestCampaign.instance.TryRecruit(level);
        commitButton!.Clicked += ConquestCampaign.instance.CommitPlayerMove;
        Show(View.Hidden);
    }

    protected override void OnLateFrame()
    {
        if (shownRecruits < 0 || shownRecruits != level.remainingRecruits)
            WriteTexts();
        var now = Wanted(ConquestCampaign.instance);
        if (now != view)
            Show(now);
        // A button that is not shown lets the pointer through, to the place that may lie behind it.
        recruitButton!.Interactable = recruitButton.TargetGraphic!.RaycastTarget = view == View.Recruit && level.CanRecruit();
        if (view == View.Recruit)
            ShowReason(ConquestCampaign.instance.GetRecruitObstacle(level));
        var place = (level.highlightHoverRoot ? level.highlightHoverRoot : level.Transform).Position;
        Follow(nameTag!, place + (IsNorthern ? nameBehind : nameBefore));
        if (view == View.Recruit)
            Follow(recruitContainer!, place + infoAbove);
        else if (view != View.Hidden)
            Follow(highlightContainer!, place + InfoOffset, view == View.Full ? NOTE : EDGE);
    }

    /// <summary>
    /// The position of the card, relative to the place. The full card stands beside the place, towards the middle of the map, so that the place
    /// stays in sight.
    /// </summary>
    private Vector3 InfoOffset => view == View.Full ? new(OpensRight ? BESIDE : -BESIDE, 0, 0) : marchOffset;
    private bool OpensRight => level.Transform.LocalPosition.X < 0;

    /// <summary>
    /// Finds a position for the card that describes a march. The player can pick up more battalions while it is open, so it must not cover the
    /// neighbouring places that they come from.
    /// </summary>
    private (Vector3 Offset, Vector2 Pivot) FindMarchRoom()
    {
        (Vector3, Vector2) above = (infoAbove, new(0.5f, 0)), below = (infoBefore, new(0.5f, 1)), right = (new(BESIDE, 0, 0), new(0, 0.5f)), left = (new(-BESIDE, 0, 0), new(1, 0.5f));
        (Vector3 Offset, Vector2 Pivot)[] sides = IsNorthern ? [below, right, left] : [above, below, right, left];
        var camera = CommandRoomMainCamera.instance!.camera;
        var size = new Vector2(MARCH_WIDTH, MARCH_HEIGHT) * RectTransform.Of(highlightContainer!).Canvas!.ScaleFactor;
        var place = (level.highlightHoverRoot ? level.highlightHoverRoot : level.Transform).Position;
        var free = Array.FindIndex(sides, side =>
        {
            var corner = camera.WorldToScreen(place + side.Offset).AsVector2() - side.Pivot * size;
            return !level.GetConnectedLevels().Any(other => camera.WorldToScreen(other.Transform.Position).AsVector2() - corner is var point
                && point.X > -EDGE && point.Y > -EDGE && point.X < size.X + EDGE && point.Y < size.Y + EDGE);
        });
        return sides[Math.Max(free, 0)];
    }

    private void ShowReason(string reason)
    {
        if (reasonText!.Value == reason)
            return;
        reasonText.Value = reason;
        reasonText.Object.SetActive(reason.Length > 0);
    }

    private View Wanted(ConquestCampaign conquest) =>
        conquest.destinationLevel == level ? View.March
        : conquest.focusedLevel == level ? View.Full
        : level.owner == conquest.playerTeam && level.remainingRecruits > 0 ? View.Recruit : View.Hidden;

    private void Show(View next)
    {
        view = next;
        recruitContainer!.SetActive(view == View.Recruit);
        highlightContainer!.SetActive(view is View.Full or View.March);
        commitButton!.Object.SetActive(view == View.March);
        // A player who puts a march together has read it all, and wants to see his arrows.
        image!.Object.SetActive(view == View.Full);
        descriptionText!.Object.SetActive(view == View.Full);
        var card = RectTransform.Of(highlightContainer);
        if (view == View.March)
            (marchOffset, card.Pivot) = FindMarchRoom();
        else
            card.Pivot = new Vector2(OpensRight ? 0 : 1, 0.5f);
        card.SizeDelta = card.SizeDelta with { X = view == View.Full ? FULL_WIDTH : MARCH_WIDTH };
        if (view == View.March)
            commitButton.GetInChildren<Text>()!.Value = MarchText();
        // Lies above all other panels while the player reads it.
        if (view is View.Full or View.March)
            Transform.SiblingIndex = Transform.Parent!.Children.Count - 1;
    }

    private void WriteTexts()
    {
        shownRecruits = level.remainingRecruits;
        nameText!.Value = titleText!.Value = level.ShownName;
        var production = ConquestCampaign.instance.GetProductionText(level);
        descriptionText!.Value = production.Length > 0 ? level.ShownDescription + "\n\n" + production : level.ShownDescription;
        recruitText!.Value = ConquestCampaign.GetRecruitText(level, shownRecruits);
    }

    private string MarchText() => multiLangConst.GetValue(
        level.owner == ConquestCampaign.instance.playerTeam ? GameManager.Localized("移動", "mobile")
        : level.owner >= 0 && level.HasAnySoldiers() ? GameManager.Localized("攻擊", "attack") : GameManager.Localized("佔領", "occupation"));

    /// <summary>
    /// Moves a widget to where a place is seen on the screen, but keeps it inside the window and below the bar at the top. If the place is
    /// behind the camera, the widget goes far off the screen. A widget that stands still is not drawn anew.
    /// </summary>
    /// <param name="foot">Units that stay free below the widget, where the player reads why somebody cannot march.</param>
    private static void Follow(SceneObject widget, Vector3 place, float foot = EDGE)
    {
        var point = CommandRoomMainCamera.instance!.camera.WorldToScreen(place);
        var (rect, window) = (RectTransform.Of(widget), new Vector2(Window.Width, Window.Height));
        var scale = rect.Canvas!.ScaleFactor;
        var size = rect.Size * scale;
        var shown = point.Z <= 0 ? window * -100 : Vector2.Min(Vector2.Max(new Vector2(point.X, point.Y), rect.Pivot * size + new Vector2(EDGE, foot * scale)), window - (Vector2.One - rect.Pivot) * size - new Vector2(EDGE, BAR * scale));
        if (Vector2.DistanceSquared(shown, new Vector2(widget.Transform.Position.X, widget.Transform.Position.Y)) > 0.01f)
            widget.Transform.Position = new Vector3(shown, 0);
    }
}
