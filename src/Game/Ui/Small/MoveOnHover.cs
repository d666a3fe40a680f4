namespace Game;

/// <summary>Slides another widget out while the pointer is over this one.</summary>
public sealed class MoveOnHover : Component, IPointerEnterHandler, IPointerExitHandler
{
    public RectTransform? target;
    public Vector2 offset;
    /// <summary>Speed of the movement: 1 slides the widget out in one second, 2 in half a second.</summary>
    public float changeSpeed = 1;
    private Vector2 origin;
    private bool highlight;
    private float delta;

    protected override void OnCreated()
    {
        if (target)
            origin = target.AnchoredPosition;
    }

    /// <summary>Ends the hover, because a widget that is hidden under the pointer gets no event when the pointer leaves it.</summary>
    protected override void OnDisabled() => highlight = false;

    public void OnPointerEnter(PointerEvent pointer) => highlight = true;
    public void OnPointerExit(PointerEvent pointer) => highlight = false;

    protected override void OnFrame()
    {
        var goal = highlight ? 1 : 0;
        if (!target || delta == goal)
            return;
        delta = Maths.MoveTowards(delta, goal, changeSpeed * Clock.FrameTime);
        target.AnchoredPosition = origin + offset * delta;
    }
}
