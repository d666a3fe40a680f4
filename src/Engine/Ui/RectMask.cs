namespace Engine;

/// <summary>Clips all child widgets to its own rectangle: outside of it they are neither visible nor clickable.</summary>
public sealed class RectMask : Component
{
    protected override void OnEnabled() => RectTransform.Of(Object).Redraw();
    protected override void OnDisabled() => RectTransform.Of(Object).Redraw();
}
