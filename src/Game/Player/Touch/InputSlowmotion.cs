namespace Game;

/// <summary>The touch button that switches slow motion on and off.</summary>
public sealed class InputSlowmotion : TouchButton
{
    public static InputSlowmotion? ins;

    /// <summary>The picture that is shown during slow motion.</summary>
    public SceneObject? image;

    /// <summary>Whether the button was pressed since this was last read.</summary>
    public static bool IsPressed { get => Take(ins); set => Set(ins, value); }

    protected override void OnCreated() => ins = this;

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        if (image)
            image.SetActive(!image.ActiveSelf);
    }
}
