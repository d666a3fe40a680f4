namespace Game;

/// <summary>
/// What the player reads about one place of the map: its name, what can be recruited there, and in full what it is and yields, with the
/// button for the march that leads to it. It follows the place over the screen.
/// </summary>
[Order(LateFrame = FrameOrder.LateMainCamera + 1)]
public sealed class LevelHighlightPanel : Component
{
    private const float NORTH = 0.2f, EDGE = 8;
    private static readonly Vector3 nameBefore = new(0, 0, -0.115f), nameBehind = new(0, 0.06f, 0.09f), infoAbove = new(0, 0.13f, 0), infoBefore = new(0, 0, -0.1f);

    public Graphic[] backgroundGraphics = [];
    public Text? nameText, titleText, descriptionText, recruitText;
    public Image? image;
    public SceneObject? nameTag, highlightContainer, recruitContainer;
    public Button? recruitButton, commitButton;
    [State] public LevelClickable level = null!;

    private View view;
    private int shownRecruits = -1;

    /// <summary>There the upper edge of the window is near, and what is read hangs below the place.</summary>
    private bool IsNorthern => level.Transform.LocalPosition.Z > NORTH;

    private enum View { Hidden, Recruit, Full, March }

    public void Setup(LevelClickable shown)
    {
        Widgets.Fill(this);
        level = shown;
        var color = Color.Lerp(ColorScheme.SignColor(level.defaultOwner), Color.Black, 0.8f) with { A = 0.94f };
        foreach (var graphic in backgroundGraphics)
            graphic.Color = color;
        image!.Sprite = level.displayImage;
        RectTransform.Of(highlightContainer!).Pivot = new Vector2(0.5f, IsNorthern ? 1 : 0);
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
        recruitButton!.Interactable = view == View.Recruit && level.CanRecruit();
        var place = (level.highlightHoverRoot ? level.highlightHoverRoot : level.Transform).Position;
        Follow(nameTag!, place + (IsNorthern ? nameBehind : nameBefore));
        if (view == View.Recruit)
            Follow(recruitContainer!, place + infoAbove);
        else if (view != View.Hidden)
            Follow(highlightContainer!, place + (IsNorthern ? infoBefore : infoAbove));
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
        // Who marches has read it all, and wants to see his arrows.
        image!.Object.SetActive(view == View.Full);
        descriptionText!.Object.SetActive(view == View.Full);
        if (view == View.March)
            commitButton.GetInChildren<Text>()!.Value = MarchText();
        // Above all others while it is read.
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

    /// <summary>Stays inside the window; what lies behind the player is put far away. What stands still is not drawn anew.</summary>
    private static void Follow(SceneObject widget, Vector3 place)
    {
        var point = CommandRoomMainCamera.instance!.camera.WorldToScreen(place);
        var (rect, window) = (RectTransform.Of(widget), new Vector2(Window.Width, Window.Height));
        var size = rect.Size * rect.Canvas!.ScaleFactor;
        var shown = point.Z <= 0 ? window * -100 : Vector2.Min(Vector2.Max(new Vector2(point.X, point.Y), rect.Pivot * size + new Vector2(EDGE)), window - (Vector2.One - rect.Pivot) * size - new Vector2(EDGE));
        if (Vector2.DistanceSquared(shown, new Vector2(widget.Transform.Position.X, widget.Transform.Position.Y)) > 0.01f)
            widget.Transform.Position = new Vector3(shown, 0);
    }
}
