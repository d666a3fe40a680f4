namespace Game;

/// <summary>What the player sees of a round: two progress bars, the three points with the direction to each, and markers on the map.</summary>
public sealed partial class DominationMode
{
    /// <summary>
    /// The markers on the map: their size, how much larger they are on the large map, and how many degrees they turn in a second. ENTRY_INSET is
    /// how far inwards the icons of a new round's points start.
    /// </summary>
    private const float BLIP_SIZE = 32, BLIP_SCALE_ON_LARGE_MAP = 1.5f, BLIP_TURN = 10, ENTRY_INSET = 0.2f;

    /// <summary>The template of the icons that show the points of the round.</summary>
    public DominationFlagEntry? flagUIEntry;
    public RectTransform flagUIContainer = null!;
    /// <summary>The bars of both teams. Team 0 fills its bar from the left, team 1 from the right.</summary>
    public RectTransform[] dominationBar = [];
    public RectTransform[] arrow = [];
    public SceneObject[] battalionIndicatorsBlue = [], battalionIndicatorsRed = [];
    public Texture? minimapIndicatorBlipTexture;
    public Color blipColor = Color.White;
    public Text infoText = null!;

    private readonly List<RawImage> indicatorBlips = [];
    private readonly List<SceneObject> entries = [];
    private TimedAction animateFlagContainerAction = new(0.5f);
    private int shownSeconds;

    private void AddBlips()
    {
        for (var i = 0; i < 3 && minimapIndicatorBlipTexture is not null; i++)
            if (MinimapUi.AddGenericBlip(minimapIndicatorBlipTexture, default, new Vector2(BLIP_SIZE)) is { IsAlive: true } blip)
            {
                blip.Color = blipColor;
                blip.Transform.SiblingIndex = 0;        // behind the icon of the point, not over it
                indicatorBlips.Add(blip);
            }
    }

    private void UpdateBattalionsUI()
    {
        for (var i = 0; i < battalionIndicatorsBlue.Length; i++)
        {
            battalionIndicatorsBlue[i].SetActive(i < remainingBattalions[0]);
            battalionIndicatorsRed[i].SetActive(i < remainingBattalions[1]);
        }
    }

    private void ResetFlagUI(FlagSet set)
    {
        entries.ForEach(entry => entry.DestroyNow());
        entries.Clear();
        for (var i = 0; i < set.flags.Length; i++)
        {
            var entry = flagUIEntry!.Object.Copy(flagUIContainer.Object);
            entry.SetActive(true);
            entry.Get<DominationFlagEntry>()!.Initialize(set.flags[i]);
            entries.Add(entry);
            if (i < indicatorBlips.Count)
                MinimapUi.PutOnMap(indicatorBlips[i].RectTransform, set.flags[i].Transform.Position);
        }
        animateFlagContainerAction.Start();
    }

    private void ShowArrows(bool blue, bool red)
    {
        arrow[0].Object.SetActive(blue);
        arrow[1].Object.SetActive(red);
    }

    private void UpdateBarUI()
    {
        dominationBar[0].AnchorMax = new Vector2(dominationRatio[0], 1);
        dominationBar[1].AnchorMin = new Vector2(1 - dominationRatio[1], 0);
        var sway = new Vector2(2 * MathF.Sin(5 * Clock.Time), 0);
        foreach (var sign in arrow)
            sign.AnchoredPosition = sway;
        foreach (var blip in indicatorBlips)
        {
            blip.Transform.LocalAngles = new Vector3(0, 0, BLIP_TURN * Clock.Time);
            blip.Transform.LocalScale = new Vector3(MinimapUi.IsInCorner ? 1 : BLIP_SCALE_ON_LARGE_MAP);
        }
        infoText.Enabled = !startDominationAction.TrueDone() && !GameManager.HasWinner;
        var seconds = (int)MathF.Ceiling(startDominationAction.Remaining());
        if (!infoText.Enabled || seconds == shownSeconds)
            return;
        shownSeconds = seconds;
        infoText.Value = GameManager.Localized("统治开始于 ", "THESE FLAGS COUNT IN ") + seconds;
    }

    /// <summary>Moves the icons of a new round's points outwards from the middle.</summary>
    private void UpdateFlagUI()
    {
        if (animateFlagContainerAction.Done())
            return;
        var inset = Maths.SmoothStep(ENTRY_INSET, 0, animateFlagContainerAction.Ratio());
        (flagUIContainer.AnchorMin, flagUIContainer.AnchorMax) = (flagUIContainer.AnchorMin with { X = inset }, flagUIContainer.AnchorMax with { X = 1 - inset });
    }
}
