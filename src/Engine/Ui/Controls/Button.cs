namespace Engine;

/// <summary>A button that can be clicked.</summary>
public sealed class Button : Control, IPointerClickHandler
{
    public event Action? Clicked;

    public void OnPointerClick(PointerEvent pointer)
    {
        if (pointer.Button == PointerButton.Left && IsInteractable())
            Click();
    }

    /// <summary>Has the same effect as a click by the player.</summary>
    public void Click()
    {
        TellClicked();
        Clicked?.Invoke();
    }
}
