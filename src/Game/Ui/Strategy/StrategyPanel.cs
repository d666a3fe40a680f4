namespace Game;

/// <summary>Takes the clicks on the map of orders.</summary>
public sealed class StrategyPanel : Component, IPointerDownHandler
{
    public void OnPointerDown(PointerEvent pointer)
    {
        if (!StrategyUi.instance)
            return;
        if (pointer.Button == PointerButton.Left)
            StrategyUi.instance.ClickedPoint(pointer.Position);
        else
            StrategyUi.instance.OpenContextMenu(pointer.Position);
    }
}
