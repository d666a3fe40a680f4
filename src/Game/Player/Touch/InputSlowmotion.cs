namespace Game;

/// <summary>The touch button that slows time down, and lets it go again.</summary>
public sealed class InputSlowmotion : TouchButton
{
    public static InputSlowmotion? ins;

    /// <summary>Shown while time is slow.</summary>
    public SceneObject? image;

    /// <summary>Pressed since the last question.</summary>
    public static bool IsPressed { get => Take(ins); set => Set(ins, value); }

    protected override void OnCreated() => ins = this;

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        if (image)
            image.SetActive(!image.ActiveSelf);
    }
}
