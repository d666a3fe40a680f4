namespace Engine;

/// <summary>A switch that is on or off. Of the toggles in a <see cref="ToggleGroup"/>, turning one on turns the others off.</summary>
public sealed class Toggle : Control, IPointerClickHandler
{
    private bool isOn;
    private ToggleGroup? group;

    /// <summary>Raised at once when the value changes, even if code sets it.</summary>
    public event Action<bool>? Changed;
    /// <summary>Raised when the player has clicked the toggle, even if that changes nothing.</summary>
    public event Action? Clicked;

    [Setting] public bool IsOn { get => isOn; set => Set(value, tell: true); }

    /// <summary>A graphic that is seen only while the toggle is on.</summary>
    public Graphic? CheckMark { get; set; }
    public ToggleGroup? Group { get => group; set => Join(value); }

    public void SetWithoutEvent(bool value) => Set(value, tell: false);

    public void OnPointerClick(PointerEvent pointer)
    {
        if (pointer.Button != PointerButton.Left || !IsInteractable())
            return;
        TellClicked();
        IsOn = !isOn;
        Clicked?.Invoke();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        ShowMark(atOnce: true);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (Group)
            Group.Add(this);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        if (Group)
            Group.Remove(this);
    }

    private protected override bool IsChosen => isOn;
    private protected override bool StaysChosen => isOn;

    private void Join(ToggleGroup? value)
    {
        var isShown = Object != null && IsActiveAndEnabled;
        if (group && isShown)
            group.Remove(this);
        group = value;
        if (group && isShown)
            group.Add(this);
    }

    private void Set(bool value, bool tell)
    {
        if (isOn == value || !value && Group && !Group.MayTurnOff(this))
            return;
        isOn = value;
        if (Object == null)
            return;
        ShowMark(atOnce: false);
        ShowState(atOnce: false);
        if (value && Group)
            Group.TurnOthersOff(this, tell);
        if (tell)
            Changed?.Invoke(value);
    }

    private void ShowMark(bool atOnce)
    {
        if (CheckMark)
            CheckMark.CrossFadeAlpha(isOn ? 1 : 0, atOnce ? 0 : Colors.FadeSeconds, ignoreTimeScale: true);
    }
}
