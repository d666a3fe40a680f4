namespace Engine;

/// <summary>A button that can be clicked.</summary>
public sealed class Button : Control, IPointerClickHandler
{
    public event Action? Clicked;

    /// <summary>
    /// Whether the click that is being told comes right after another one. Such a click cannot answer a question that the first one has raised.
    /// </summary>
    public bool IsDoubleClick { get; private set; }

    public void OnPointerClick(PointerEvent pointer)
    {
        if (pointer.Button != PointerButton.Left || !IsInteractable())
            return;
        IsDoubleClick = pointer.Clicks > 1;
        Click();
        IsDoubleClick = false;
    }

    /// <summary>Has the same effect as a click by the player.</summary>
    public void Click()
    {
        TellClicked();
        Clicked?.Invoke();
    }
}
