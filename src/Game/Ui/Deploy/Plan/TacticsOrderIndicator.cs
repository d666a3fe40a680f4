namespace Game;

/// <summary>An order as it was drawn on the battle plan. Moving the pointer over it with the right button held takes it back.</summary>
public sealed class TacticsOrderIndicator : Component, IPointerEnterHandler
{
    [State] public Order? order;
    private Graphic? graphic;

    protected override void OnCreated() => graphic = Get<Graphic>();

    protected override void OnFrame()
    {
        if (graphic)
            graphic.RaycastTarget = order is not null && Input.IsHeld(KeyCode.Mouse1);
    }

    public void OnPointerEnter(PointerEvent pointer)
    {
        if (order is not null)
            BattlePlanUi.RemoveOrder(order);
    }
}
