namespace Game;

/// <summary>
/// A marker on the screen that leads to a point of the level. It stands over the point with name and distance or, if the point is out of view,
/// at the edge of the screen towards which the player has to turn.
/// </summary>
public sealed class CapturePointArrow : Component
{
    private const float BESIDE = 90, OVER = 27, LINE = 8, PALE = 0.35f, CLEAR = 0.8f;
    /// <summary>Size of the text box, which is two lines high. Longer names extend beyond it.</summary>
    private const float TEXT_HEIGHT = 34, BOX_WIDTH = 150;
    private static readonly Vector2 signSize = new(22, 22), sizeBesideText = new(22, TEXT_HEIGHT);

    public Text? distanceText, pointText;
    public Image? pointImage;
    /// <summary>What the player has to do at the point. It is shown before the distance.</summary>
    public string pointStage = "";
    /// <summary>Distance in pixels between the marker and the edge of the screen.</summary>
    public float devValue = 20;
    [State] public Transform? target, self;
    [State] public int metres = -1;
    /// <summary>
    /// Whether the player was sent to this point. Its marker then chooses its place before all others, and does not fade in front of his
    /// sights.
    /// </summary>
    [State] public bool isGoal;
    /// <summary>
    /// The first seconds after the player was sent to this point, during which the marker shows its text even in front of his sights.
    /// </summary>
    [State] public TimedAction newsAction = new(10);
    [State] public float direction, showWidth, showHeight;
    private string shownStage = "";
    private CanvasGroup group = null!;

    protected override void OnCreated()
    {
        Widgets.Fill(this);
        group = Get<CanvasGroup>()!;
    }

    /// <summary>Places all markers: first that of the player's goal, then the others from the nearest on.</summary>
    internal static void PlaceAll(List<CapturePointArrow> arrows, Camera camera, SignRoom room)
    {
        foreach (var arrow in arrows)
            arrow.Measure(camera);
        arrows.Sort(static (a, b) => a.isGoal != b.isGoal ? b.isGoal.CompareTo(a.isGoal) : a.metres.CompareTo(b.metres));
        foreach (var arrow in arrows)
            arrow.Place(camera, room);
    }

    private void Measure(Camera camera)
    {
        self = camera.Transform;
        var now = (int)Vector3.Distance(target!.Position, self.Position);
        if (metres == now && shownStage == pointStage)
            return;
        (metres, shownStage) = (now, pointStage);
        distanceText!.Value = $"{pointStage}{metres}m";
    }

    private void Place(Camera camera, SignRoom room)
    {
        var way = (target!.Position - self!.Position).Normalized();
        var seen = camera.WorldToScreen(target.Position);
        if (Vector3.Dot(way, self.Forward) >= 0 && IsInside(seen.X, Window.Width) && IsInside(seen.Y, Window.Height))
        {
            PlaceInView(new Vector2(seen.X, seen.Y), room);
            return;
        }
        (showWidth, showHeight) = (Window.Width / 2 - devValue, Window.Height / 2 - devValue);
        (direction, var isLeft) = EdgeArrow.Direction(way, self.Forward, self.Right, self.Up);
        var onEdge = new Vector2(Window.Width, Window.Height) / 2 + EdgeArrow.Place(direction, isLeft, new Vector2(showWidth, showHeight));
        if (room.TurnsLeft == 0 || !room.SlideAlongEdge(ref onEdge, signSize))
        {
            group.Alpha = 0;
            return;
        }
        room.TurnsLeft--;
        Transform.Position = new Vector3(onEdge, 0);
        group.Alpha = CLEAR;
        Write(onEdge, room);
    }

    /// <summary>
    /// Places the marker over its point. In the middle of the screen it is pale and has no name. Where a panel would cover it, it is hidden, and
    /// the map shows the point; only the marker of a goal moves up or down instead.
    /// </summary>
    private void PlaceInView(Vector2 place, SignRoom room)
    {
        if (isGoal)
            place.Y += OVER * distanceText!.RectTransform.Canvas!.ScaleFactor;      // the goal itself stays free: it may have to be shot at
        var isInMiddle = newsAction.TrueDone() && room.IsInMiddle(place);
        var hasRoom = isInMiddle || room.Take(place, signSize) || isGoal && room.Slide(ref place, sizeBesideText, Vector2.UnitY);
        Transform.Position = new Vector3(place, 0);
        group.Alpha = !hasRoom ? 0 : isInMiddle && !isGoal ? PALE : CLEAR;
        if (!isInMiddle && group.Alpha > 0)
            Write(place, room);
        else
            SayHowFar(isInMiddle && isGoal && pointStage.Length == 0);
    }

    /// <summary>
    /// Writes name and distance at the first of four places where there is room: above the marker, beside it towards the middle,
    /// below it, or beside it outwards.
    /// </summary>
    private void Write(Vector2 place, SignRoom room)
    {
        ShowText(false);
        if (room.TextsLeft == 0)
            return;
        var inwards = place.X < Window.Width / 2f ? BESIDE : -BESIDE;
        var width = MathF.Max(pointText!.PreferredWidth, distanceText!.PreferredWidth);
        foreach (var offset in (ReadOnlySpan<Vector2>)[new(0, OVER), new(inwards, 0), new(0, -OVER), new(-inwards, 0)])
        {
            var middle = offset + new Vector2(MathF.Sign(offset.X) * (width - BOX_WIDTH) / 2, 0);
            if (!room.Take(place + middle * distanceText.RectTransform.Canvas!.ScaleFactor, new Vector2(width, TEXT_HEIGHT)))
                continue;
            room.TextsLeft--;
            (group.Alpha, distanceText.Alignment, pointText.Alignment) = (1, AlignmentFor(offset.X), AlignmentFor(offset.X));
            (pointText.RectTransform.AnchoredPosition, distanceText.RectTransform.AnchoredPosition) = (offset + new Vector2(0, LINE), offset - new Vector2(0, LINE));
            ShowText(true);
            return;
        }
    }

    private static Align AlignmentFor(float side) => side switch { > 0 => Align.Left, < 0 => Align.Right, _ => Align.Center };

    /// <summary>
    /// Hides the name, and shows or hides the distance. In the middle of the screen, only the marker of a goal keeps its distance.
    /// </summary>
    private void SayHowFar(bool shown)
    {
        (distanceText!.Enabled, pointText!.Enabled) = (shown, false);
        (distanceText.Alignment, distanceText.RectTransform.AnchoredPosition) = (Align.Center, new Vector2(0, OVER));
    }

    private void ShowText(bool shown) => distanceText!.Enabled = pointText!.Enabled = shown;

    private bool IsInside(float pixel, float size) => pixel >= devValue && pixel <= size - devValue;
}
