using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Lists what a canvas shows, from back to front, each widget with what it inherits from its parents: clipping, opacity, whether the pointer
/// reaches it.
/// </summary>
internal sealed class CanvasContent(Canvas canvas)
{
    private static readonly Rect everywhere = new(float.MinValue / 4, float.MinValue / 4, float.MaxValue / 2, float.MaxValue / 2);
    private readonly List<ShownWidget> shown = [];
    /// <summary>What a canvas within another one inherits from the widgets around it: opacity, and whether the pointer reaches it.</summary>
    private ShownWidget inherited = new(null, null, everywhere, 1, true, true);
    private Matrix4x4 placement;

    /// <summary>A number that rises whenever the list was made anew.</summary>
    public int Version { get; private set; }

    public ReadOnlySpan<ShownWidget> Shown => CollectionsMarshal.AsSpan(shown);

    /// <summary>Whether the canvas stands in the world. Such a canvas is drawn in its own space, so that moving it costs nothing.</summary>
    public bool IsInWorld { get; private set; }

    public Matrix4x4 PlacementOf(Transform widget) => IsInWorld ? widget.ToWorld * canvas.RootCanvas.Transform.ToLocal : widget.ToWorld;

    public void Update()
    {
        if (!canvas.IsStale)
            return;
        canvas.IsStale = false;
        Version++;
        shown.Clear();
        IsInWorld = canvas.RootCanvas.Mode == CanvasMode.World;
        Collect(canvas.Transform, inherited);
    }

    private void Inherit(ShownWidget around)
    {
        var now = inherited with { Alpha = around.Alpha, IsReachable = around.IsReachable, IsInteractable = around.IsInteractable };
        var place = PlacementOf(canvas.Transform);
        if (now == inherited && place == placement)
            return;
        (inherited, placement) = (now, place);
        canvas.IsStale = true;
    }

    private void Collect(Transform widget, ShownWidget around)
    {
        var components = widget.Object.Components;
        if (!ReferenceEquals(widget, canvas.Transform) && widget.Watcher is RectTransform { OwnCanvas: { IsAlive: true } nested })
        {
            nested.Contents.Inherit(around);
            if (nested.Enabled && !nested.OverrideSorting)
                shown.Add(around with { Nested = nested });
            return;
        }
        Graphic? graphic = null;
        for (var i = 1; i < components.Count; i++)
        {
            var component = components[i];
            if (!component.Enabled || !component.IsAlive)
                continue;
            if (component is Graphic found)
                graphic = found;
            else if (component is CanvasGroup group)
                around = group.IgnoreParentGroups
                    ? around with { Alpha = group.Alpha, IsReachable = group.BlocksRaycasts, IsInteractable = group.Interactable }
                    : around with { Alpha = around.Alpha * group.Alpha, IsReachable = around.IsReachable & group.BlocksRaycasts, IsInteractable = around.IsInteractable & group.Interactable };
            else if (component is RectMask)
                around = around with { Clip = around.Clip.Common(BoundsOf((RectTransform)widget.Watcher!)) };
        }
        if (graphic != null && (around.Alpha > 0.002f || around.IsReachable))
            shown.Add(around with { Graphic = graphic });
        var children = widget.Children;
        for (var i = 0; i < children.Count; i++)
            if (children[i].Object.IsActive)
                Collect(children[i], around);
    }

    public Rect BoundsOf(RectTransform widget)
    {
        var rect = widget.Rect;
        var placement = PlacementOf(widget.Transform);
        var a = Vector2.Transform(new Vector2(rect.X, rect.Y), placement);
        var b = Vector2.Transform(new Vector2(rect.Right, rect.Top), placement);
        var (min, max) = (Vector2.Min(a, b), Vector2.Max(a, b));
        if (placement.M12 != 0)
        {
            var c = Vector2.Transform(new Vector2(rect.X, rect.Top), placement);
            var d = Vector2.Transform(new Vector2(rect.Right, rect.Y), placement);
            (min, max) = (Vector2.Min(min, Vector2.Min(c, d)), Vector2.Max(max, Vector2.Max(c, d)));
        }
        return new Rect(min.X, min.Y, max.X - min.X, max.Y - min.Y);
    }
}

/// <summary>An entry in the list of what a canvas shows: a widget, or another canvas.</summary>
/// <param name="Nested">Another canvas that is drawn at this place; null if the entry is a widget.</param>
/// <param name="Clip">The rectangle outside which nothing is drawn, in the space in which the canvas is drawn.</param>
/// <param name="IsReachable">Whether the pointer reaches the widget: false below a group through which the pointer passes.</param>
internal readonly record struct ShownWidget(Graphic? Graphic, Canvas? Nested, Rect Clip, float Alpha, bool IsReachable, bool IsInteractable);
