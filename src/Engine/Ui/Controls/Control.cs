namespace Engine;

/// <summary>A widget that the player can use. It shows its state by the tint of a graphic; while it is disabled its texts pale too.</summary>
public abstract class Control : Component, IPointerEnterHandler, IPointerExitHandler, IPointerDownHandler, IPointerUpHandler
{
    private const float paleness = 0.38f;
    private bool interactable = true, isSelected, isPale;
    private ControlColors colors = new();

    /// <summary>Raised when the player has clicked any control: the game plays its sound.</summary>
    public static event Action<Control>? AnyClicked;
    /// <summary>Raised when the pointer moves onto a control that can be used.</summary>
    public static event Action<Control>? AnyHovered;
    /// <summary>Raised while the player drags a slider or writes into a field.</summary>
    public static event Action<Control>? AnyChanged;
    /// <summary>Raised when the player presses a control that cannot be used now.</summary>
    public static event Action<Control>? AnyRefused;

    /// <summary>
    /// Name of the style in the <see cref="Styles"/> that gives the control its look. It is declared before all other fields, so that these
    /// win over the style.
    /// </summary>
    [Setting] public string Style { get; set { field = value; Styles.Apply(this, value); } } = "";

    [Setting]
    public bool Interactable
    {
        get => interactable;
        set
        {
            if (interactable == value)
                return;
            interactable = value;
            ShowState(atOnce: false);
        }
    }

    [Setting] public ControlColors Colors { get => colors; set { colors = value; ShowState(atOnce: true); } }

    /// <summary>The graphic whose tint shows the control's state: by default the one on the same object, none with <see cref="TintsNothing"/>.</summary>
    public Graphic? TargetGraphic { get; set; }
    public bool TintsNothing { get; set; }

    /// <summary>Whether the pointer holds the control down.</summary>
    public bool IsPressed { get; private set; }
    public bool IsHovered { get; private set; }

    /// <summary>Whether the control can be used: it is switched on, and no group above it is disabled.</summary>
    public bool IsInteractable()
    {
        if (!interactable || !IsActiveAndEnabled)
            return false;
        for (Transform? at = Transform; at != null; at = at.Parent)
        {
            var group = at.Object.Get<CanvasGroup>();
            if (!group || !group.Enabled)
                continue;
            if (!group.Interactable)
                return false;
            if (group.IgnoreParentGroups)
                break;
        }
        return true;
    }

    public void Select() => Pointers.Selected = this;

    public virtual void OnPointerEnter(PointerEvent pointer)
    {
        if (!IsHovered && IsInteractable())
            AnyHovered?.Invoke(this);
        Change(hovered: true, IsPressed);
    }

    public virtual void OnPointerExit(PointerEvent pointer) => Change(hovered: false, IsPressed);

    public virtual void OnPointerDown(PointerEvent pointer)
    {
        if (pointer.Button != PointerButton.Left)
            return;
        if (!IsInteractable())
            AnyRefused?.Invoke(this);
        Change(IsHovered, pressed: true);
    }

    public virtual void OnPointerUp(PointerEvent pointer)
    {
        if (pointer.Button == PointerButton.Left)
            Change(IsHovered, pressed: false);
    }

    internal void SetSelected(bool now)
    {
        isSelected = now;
        OnSelected(now);
        ShowState(atOnce: false);
    }

    protected virtual void OnSelected(bool now) { }

    /// <summary>Raises <see cref="AnyClicked"/>. Only for a click by the player himself, not when code sets the control's value.</summary>
    protected void TellClicked() => AnyClicked?.Invoke(this);
    protected void TellChanged() => AnyChanged?.Invoke(this);

    protected override void OnCreated()
    {
        RectTransform.Of(Object);
        if (!TargetGraphic)
            TargetGraphic = Get<Graphic>();
    }

    protected override void OnEnabled() => ShowState(atOnce: true);

    protected override void OnDisabled()
    {
        IsPressed = IsHovered = false;
        if (isSelected)
            Pointers.Selected = null;
    }

    private protected virtual bool IsChosen => isSelected;
    /// <summary>Whether a selected control keeps its tint while the pointer is over it, instead of being highlighted.</summary>
    private protected virtual bool StaysChosen => false;

    internal void ShowState(bool atOnce)
    {
        if (Object == null || !Object.IsActive)
            return;
        var usable = IsInteractable();
        if (!TintsNothing && TargetGraphic is var target && target)
        {
            var tint = !usable ? colors.Disabled : IsPressed ? colors.Pressed : IsHovered && !StaysChosen ? colors.Highlighted : IsChosen ? colors.Selected : colors.Normal;
            target.CrossFadeColor(tint, atOnce ? 0 : colors.FadeSeconds, ignoreTimeScale: true, useAlpha: true);
        }
        if (usable == !isPale)
            return;
        isPale = !usable;
        foreach (var text in Object.GetAllInChildren<Text>())
            text.CrossFadeAlpha(isPale ? paleness : 1, atOnce ? 0 : colors.FadeSeconds, ignoreTimeScale: true);
    }

    private void Change(bool hovered, bool pressed)
    {
        if (IsHovered == hovered && IsPressed == pressed)
            return;
        (IsHovered, IsPressed) = (hovered, pressed);
        ShowState(atOnce: false);
    }

    [ResetsStatics]
    private static void Reset() => AnyClicked = AnyHovered = AnyChanged = AnyRefused = null;
}
