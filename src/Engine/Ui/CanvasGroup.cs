namespace Engine;

/// <summary>Fades a widget and all its children, or makes the pointer ignore them.</summary>
public sealed class CanvasGroup : Component
{
    private float alpha = 1;

    [Setting]
    public float Alpha
    {
        get => alpha;
        set
        {
            if (alpha == value)
                return;
            alpha = value;
            Redraw();
        }
    }

    /// <summary>Whether the widget and all below it catch the pointer; if not, it goes through them.</summary>
    public bool BlocksRaycasts { get; set; } = true;
    /// <summary>Whether the controls below can be used; if not, they look and act disabled.</summary>
    public bool Interactable
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            if (Object != null)
                foreach (var control in Object.GetAllInChildren<Control>())
                    control.ShowState(atOnce: false);
        }
    } = true;
    public bool IgnoreParentGroups { get; set; }

    protected override void OnEnabled() => Redraw();
    protected override void OnDisabled() => Redraw();

    private void Redraw()
    {
        if (Object != null && Transform.Watcher is RectTransform rect)
            rect.Redraw();
    }
}
