namespace Game;

/// <summary>The touch button that fires while it is held, and aims with the same finger. Of several such buttons the last one pressed decides.</summary>
public sealed class InputFire : Component, IPointerDownHandler, IPointerUpHandler, IDragHandler
{
    public static InputFire? ins, lastOpt;
    /// <summary>What everybody reads.</summary>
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
