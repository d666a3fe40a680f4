namespace Engine;

/// <summary>A control that does something when it is clicked.</summary>
public sealed class Button : Control, IPointerClickHandler
{
    public event Action? Clicked;

    public void OnPointerClick(PointerEvent pointer)
    {
        if (pointer.Button == PointerButton.Left && IsInteractable())
            Click();
    }

    /// <summary>Does what a click by the player would do.</summary>
    public void Click()
    {
        TellClicked();
        Clicked?.Invoke();
    }
}
