namespace Game;

/// <summary>The area of the touch screen where dragging a finger turns the view.</summary>
[Order(LateFrame = FrameOrder.LateHands)]
public sealed class InputAimerAixs : SingletonComponent<InputAimerAixs>, IPointerDownHandler, IPointerUpHandler, IDragHandler
{
    private const float SCALE = 50;

    /// <summary>Whether a finger turns the view now.</summary>
    public static bool IsTouch;
    public static InputAimerAixs? ins => Instance;

    /// <summary>How far the view should turn in this frame.</summary>
    [State] public Vector2 pos_begin;
    public float GlobalScale = 1;
    /// <summary>A slider with which the player makes turning faster; null for none.</summary>
    public Slider? modifier;

    public static Vector2 GetAixsDelta() => Instance is { IsAlive: true } area ? area.pos_begin : Vector2.Zero;

    public void OnPointerDown(PointerEvent pointer) => OnDrag(pointer);

    public void OnDrag(PointerEvent pointer)
    {
        var scale = GlobalScale * SCALE + (modifier ? modifier.Value : 0);
        pos_begin = scale * pointer.Delta / new Vector2(Window.Width, Window.Height);
        IsTouch = true;
    }

    public void OnPointerUp(PointerEvent pointer) => LetGo();

    public void LetGo()
    {
        pos_begin = Vector2.Zero;
        IsTouch = false;
    }

    protected override void OnLateFrame() => pos_begin = Vector2.Zero;
    protected override void OnDisabled() => LetGo();

    [ResetsStatics]
    private static void Reset() => IsTouch = false;
}
