namespace Engine;

/// <summary>Clips what lies below its widget: nothing of it is seen or hit outside the rectangle.</summary>
public sealed class RectMask : Component
{
    protected override void OnEnabled() => RectTransform.Of(Object).Redraw();
    protected override void OnDisabled() => RectTransform.Of(Object).Redraw();
}
