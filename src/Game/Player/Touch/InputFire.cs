namespace Game;

/// <summary>
/// The touch button for firing: it fires while it is held, and the same finger aims. If there are several such buttons, the weapon stops
/// firing when the one that was pressed last is let go.
/// </summary>
public sealed class InputFire : Component, IPointerDownHandler, IPointerUpHandler, IDragHandler
{
    public static InputFire? ins, lastOpt;
    /// <summary>Whether the player holds the trigger, by a touch button or a key.</summary>
    public static bool IsPressed;

    public InputAimerAixs? m_pInputAimerAixs;
    [State] public bool isPressed;

    protected override void OnCreated() => ins = this;

    public void OnPointerDown(PointerEvent pointer)
    {
        isPressed = IsPressed = true;
        lastOpt = this;
        if (m_pInputAimerAixs)
            m_pInputAimerAixs.OnPointerDown(pointer);
        if (InputRun.IsPressed)
            InputRun.ins!.OnPointerDown(pointer);
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (m_pInputAimerAixs)
            m_pInputAimerAixs.OnDrag(pointer);
    }

    public void OnPointerUp(PointerEvent pointer)
    {
        isPressed = false;
        if (lastOpt == this)
            IsPressed = false;
        if (m_pInputAimerAixs)
            m_pInputAimerAixs.LetGo();
    }

    protected override void OnDisabled()
    {
        lastOpt = this;
        isPressed = IsPressed = false;
    }

    [ResetsStatics]
    private static void Reset()
    {
        ins = lastOpt = null;
        IsPressed = false;
    }
}
