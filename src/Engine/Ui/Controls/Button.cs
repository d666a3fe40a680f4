namespace Engine;

/// <summary>Does something when it is clicked.</summary>
public sealed class Button : Control, IPointerClickHandler
{
    public event Action? Clicked;

    public void OnPointerClick(PointerEvent pointer)
    {
        if (pointer.Button == PointerButton.Left && IsInteractable())
            Click();
    }

    /// <summary>As if the player had clicked it.</summary>
    public void Click()
    {
        TellClicked();
        Clicked?.Invoke();
    }
}
