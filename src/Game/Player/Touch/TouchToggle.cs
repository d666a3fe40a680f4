namespace Game;

/// <summary>A button of the touch screen that stays on until it is pressed again.</summary>
public abstract class TouchToggle : TouchButton
{
    /// <summary>The picture that is shown while the button is on.</summary>
    public SceneObject? active;
    /// <summary>
    /// Whether the next call of <see cref="ChangeImage"/> shows the picture of a standing soldier; otherwise it hides that picture.
    /// </summary>
    [State] public bool isZhan;

    /// <summary>The button for another posture, which is switched off when this one is switched on.</summary>
    protected virtual TouchToggle? Excluded => null;

    public override void OnPointerDown(PointerEvent pointer)
    {
        AskForAd();
        Switch(!isPressed);
        if (isPressed && Excluded is { IsAlive: true } other)
            other.ForceEnd();
    }

    public override void OnPointerUp(PointerEvent pointer) { }
    public void ForceEnd() => Switch(false);
    protected override void OnStarted() => Switch(isPressed);
    protected override void OnDisabled() => Switch(false);

    public void ChangeImage()
    {
        if (Transform.Find("ZhanLi") is { IsAlive: true } figure)
            figure.Object.SetActive(isZhan);
        isZhan = !isZhan;
    }

    protected virtual void Switch(bool on)
    {
        isPressed = on;
        active.Switch(on);
    }
}
