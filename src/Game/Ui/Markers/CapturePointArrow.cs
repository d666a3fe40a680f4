namespace Game;

/// <summary>Leads to a point of the level: its name and distance where it is seen, or at the edge towards which the player has to turn.</summary>
public sealed class CapturePointArrow : Component
{
    private const float LABEL_HEIGHT = 18, LABEL_ROOM = 110, CLEAR_VIEW = 130, PALE = 0.3f;

    public Text? distanceText, pointText;
    public Image? pointImage;
    /// <summary>What is to be done there; stands before the distance.</summary>
    public string pointStage = "";
    /// <summary>Pixels between the sign and the edge of the picture.</summary>
    public float devValue = 20;
    [State] public Transform? target, self;
    [State] public int metres = -1;
    [State] public float direction, showWidth, showHeight;
    private string shownStage = "";
    private CanvasGroup? group;

    protected override void OnCreated()
    {
        Widgets.Fill(this);
        group = Get<CanvasGroup>();
    }

    protected override void OnLateFrame()
    {
        var camera = FpsActorController.ActiveCamera;
        if (!camera || !target)
            return;
        self = camera.Transform;
        var way = target.Position - self.Position;
        ShowDistance((int)way.Length());
        way = way.Normalized();
        var seen = camera.WorldToScreen(target.Position);
        if (Vector3.Dot(way, self.Forward) >= 0 && IsInside(seen.X, Window.Width) && IsInside(seen.Y, Window.Height))
        {
            Put(new Vector2(seen.X, seen.Y), isOnEdge: false);
            return;
        }
        (showWidth, showHeight) = (Window.Width / 2 - devValue, Window.Height / 2 - devValue);
        (direction, var isLeft) = EdgeArrow.Direction(way, self.Forward, self.Right, self.Up);
        var place = EdgeArrow.Place(direction, isLeft, new Vector2(showWidth, showHeight));
        Put(AwayFromPanels(new Vector2(Window.Width, Window.Height) / 2 + place), isOnEdge: true);
    }

    /// <summary>The corners belong to the map, the weapons and the player's health.</summary>
    private Vector2 AwayFromPanels(Vector2 place)
    {
        var unit = GameManager.UI_SCALE;
        var (isLeft, isRight) = (place.X <= devValue + 1, place.X >= Window.Width - devValue - 1);
        if (isLeft || isRight)
            place.Y = Between(place.Y, (isLeft ? 190 : 340) * unit, Window.Height - (isLeft ? 240 : 80) * unit);
        else if (place.Y <= devValue + 1)
            place.X = Between(place.X, 360 * unit, Window.Width - 350 * unit);
        return place;
    }

    /// <summary>In a small window the panels leave no room: then the upper bound holds.</summary>
    private static float Between(float value, float low, float high) => MathF.Min(MathF.Max(value, low), high);

    /// <summary>On the edge its text stands on the inner side; before the sights it is pale.</summary>
    private void Put(Vector2 place, bool isOnEdge)
    {
        Transform.Position = new Vector3(place, 0);
        pointText!.Enabled = !isOnEdge;
        var side = !isOnEdge ? 0.5f : place.X < LABEL_ROOM ? 0 : place.X > Window.Width - LABEL_ROOM ? 1 : 0.5f;
        var label = distanceText!.RectTransform;
        label.Pivot = new Vector2(side, 0.5f);
        label.AnchoredPosition = new Vector2((0.5f - side) * 2 * LABEL_HEIGHT, side != 0.5f ? 0 : isOnEdge && place.Y < Window.Height / 2f ? LABEL_HEIGHT : -LABEL_HEIGHT);
        distanceText.Alignment = side switch { 0 => Align.Left, 1 => Align.Right, _ => Align.Center };
        if (group)
            group.Alpha = Vector2.Distance(place, new Vector2(Window.Width, Window.Height) / 2) < CLEAR_VIEW ? PALE : 1;
    }

    private bool IsInside(float pixel, float size) => pixel >= devValue && pixel <= size - devValue;

    private void ShowDistance(int now)
    {
        if (metres == now && shownStage == pointStage)
            return;
        (metres, shownStage) = (now, pointStage);
        distanceText!.Value = $"{pointStage}{metres}m";
    }
}
