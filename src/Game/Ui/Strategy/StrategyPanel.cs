namespace Game;

/// <summary>Handles clicks on the map with which the player commands his squad.</summary>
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
