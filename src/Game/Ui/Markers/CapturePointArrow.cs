namespace Game;

/// <summary>Leads to a point of the level: its name and distance where it is seen, or at the edge towards which the player has to turn.</summary>
public sealed class CapturePointArrow : Component
{
    public Text? distanceText, pointText;
    public Image? pointImage;
    /// <summary>What is to be done there; stands before the distance.</summary>
    public string pointStage = "";
    /// <summary>Pixels between the sign and the edge of the picture.</summary>
    public float devValue = 20;
    [State] public Transform? target, self;
    [State] public float direction, showWidth, showHeight;
    private (int Metres, string Stage) shown = (-1, "");

    protected override void OnCreated() => Widgets.Fill(this);

    protected override void OnLateFrame()
    {
        var camera = FpsActorController.instance ? FpsActorController.instance.GetActiveCamera() : null;
        if (!camera || !target)
            return;
        self = camera.Transform;
        var way = target.Position - self.Position;
        ShowDistance((int)way.Length());
        way = way.Normalized();
        var seen = camera.WorldToScreen(target.Position);
        if (Vector3.Dot(way, self.Forward) >= 0 && IsInside(seen.X, Window.Width) && IsInside(seen.Y, Window.Height))
        {
            Transform.Position = seen with { Z = 0 };
            return;
        }
        (showWidth, showHeight) = (Window.Width / 2 - devValue, Window.Height / 2 - devValue);
        (direction, var isLeft) = EdgeArrow.Direction(way, self.Forward, self.Right, self.Up);
        var place = EdgeArrow.Place(direction, isLeft, new Vector2(showWidth, showHeight));
        Transform.Position = new Vector3(Window.Width / 2f + place.X, Window.Height / 2f + place.Y, 0);
    }

    private bool IsInside(float pixel, float size) => pixel >= devValue && pixel <= size - devValue;

    private void ShowDistance(int metres)
    {
        if (shown == (metres, pointStage))
            return;
        shown = (metres, pointStage);
        distanceText!.Value = $"{pointStage}{metres}m";
    }
}
