namespace Game;

/// <summary>A spawn point on the battle plan, from which and to which orders are drawn.</summary>
public sealed class TacticsPoint : Component, IPointerDownHandler, IPointerUpHandler, IPointerEnterHandler, IPointerExitHandler
{
    [State] public SpawnPoint? spawnPoint;

    public void OnPointerDown(PointerEvent pointer)
    {
        if (pointer.Button == PointerButton.Left)
            BattlePlanUi.StartDragPoint(this);
    }

    public void OnPointerUp(PointerEvent pointer)
    {
        if (pointer.Button == PointerButton.Left)
            BattlePlanUi.EndDrag();
    }

    public void OnPointerEnter(PointerEvent pointer) => BattlePlanUi.PointerEntered(this);
    public void OnPointerExit(PointerEvent pointer) => BattlePlanUi.PointerExited(this);
}
