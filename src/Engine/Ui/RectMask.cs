namespace Engine;

/// <summary>Nothing below this widget is seen or hit outside its rectangle.</summary>
public sealed class RectMask : Component
{
    protected override void OnEnabled() => RectTransform.Of(Object).Redraw();
    protected override void OnDisabled() => RectTransform.Of(Object).Redraw();
}
