namespace Game;

/// <summary>
/// A button of the touch screen. It only sets a flag that others read. On a desktop keys set the same flags, see <see cref="DesktopHands"/>.
/// </summary>
public abstract class TouchButton : Component, IPointerDownHandler, IPointerUpHandler, IDragHandler
{
    [State] public bool isPressed;
    /// <summary>Whether the button's advertisement was shown in this level already.</summary>
    [State] public bool setting_ok;

    /// <summary>The number of the advertisement that the first press shows; 0 for none.</summary>
    protected virtual int AdPlace => 0;

    public virtual void OnPointerDown(PointerEvent pointer)
    {
        AskForAd();
        isPressed = true;
    }

    public virtual void OnPointerUp(PointerEvent pointer) => isPressed = false;
    public virtual void OnDrag(PointerEvent pointer) { }
    protected override void OnDisabled() => isPressed = false;

    protected void AskForAd()
    {
        if (AdPlace != 0 && !setting_ok)
            setting_ok = AdMgrHelper.ShowADGeneral(AdPlace);
    }

    /// <summary>Whether the button was pressed. Each press is reported only once.</summary>
    protected static bool Take(TouchButton? button)
    {
        if (!button || !button.isPressed)
            return false;
        button.isPressed = false;
        return true;
    }

    protected static void Set(TouchButton? button, bool pressed)
    {
        if (button)
            button.isPressed = pressed;
    }
}
