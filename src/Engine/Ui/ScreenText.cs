using System.Globalization;
using System.Text;

namespace Engine;

/// <summary>
/// Prints what a player sees as an indented tree: name, kind, text and rectangle of each widget. So a test can read a screen, and so can
/// anybody who has no picture of it. Also finds widgets by name or text, for those who have no mouse.
/// </summary>
public static class ScreenText
{
    public static string Print()
    {
        var text = new StringBuilder();
        Screens.Update();
        foreach (var canvas in Screens.Sorted)
            if (canvas.IsShown)
                Print(text, canvas.Transform, 0, canvas);
        return text.ToString();
    }

    /// <summary>
    /// Finds the topmost widget in view with this name or text; parts of controls come before plain texts. "Jump/Positive" is the widget
    /// "Positive" within "Jump". A text may be given as it is read or as it is written, with its tags.
    /// </summary>
    public static SceneObject? Find(string nameOrText)
    {
        Screens.Update();
        if (nameOrText.IndexOf('/') is var slash and > 0 && Find(nameOrText[..slash]) is { IsAlive: true } outer && outer.Transform.Find(nameOrText[(slash + 1)..]) is { IsAlive: true } inner)
            return inner.Object;
        SceneObject? found = null;
        foreach (var canvas in Screens.Sorted)
            if (canvas.IsShown)
                Find(canvas.Transform, nameOrText, canvas, ref found);
        return found;
    }

    private static void Find(Transform widget, string wanted, Canvas canvas, ref SceneObject? found)
    {
        if (!IsSeen(widget, canvas))
            return;
        var text = TextOf(widget.Object);
        var isNamed = string.Equals(widget.Name, wanted, StringComparison.OrdinalIgnoreCase) || text == wanted || RichText.Plain(text) == wanted;
        if (isNamed && widget.Watcher is RectTransform rect && IsInView(rect) && (found == null || widget.Object.GetInParents<Control>() is var control && control))
            found = widget.Object;
        foreach (var child in widget.Children)
            Find(child, wanted, canvas, ref found);
    }

    /// <summary>Whether any part of a widget can be seen. That is not so if it is scrolled out of a mask above it.</summary>
    internal static bool IsInView(RectTransform widget)
    {
        for (var above = widget.Transform.Parent; above != null; above = above.Parent)
            if (above.Object.Get<RectMask>() is { IsAlive: true, Enabled: true } && !RectTransform.Of(above.Object).WorldRect.Overlaps(widget.WorldRect))
                return false;
        return true;
    }

    private static void Print(StringBuilder text, Transform widget, int depth, Canvas canvas)
    {
        if (!IsSeen(widget, canvas))
            return;
        text.Append(' ', depth * 2).Append(widget.Name);
        var kind = KindOf(widget.Object);
        if (kind.Length > 0)
            text.Append(" [").Append(kind).Append(']');
        if (TextOf(widget.Object) is { Length: > 0 } said)
            text.Append(" \"").Append(said.ReplaceLineEndings("\\n")).Append('"');
        if (widget.Watcher is RectTransform rect)
        {
            var place = rect.WorldRect;
            text.Append(CultureInfo.InvariantCulture, $" {place.X:0},{place.Y:0} {place.Width:0}x{place.Height:0}");
            if (!IsInView(rect))
                text.Append(" scrolled out of sight");
        }
        text.Append('\n');
        foreach (var child in widget.Children)
            Print(text, child, depth + 1, canvas);
    }

    /// <summary>
    /// Whether a widget is shown as part of this canvas. Canvases inside it that have a sorting order of their own are not: they are listed
    /// separately.
    /// </summary>
    private static bool IsSeen(Transform widget, Canvas canvas)
    {
        if (!widget.Object.IsActive)
            return false;
        var own = widget.Object.Get<Canvas>();
        if (own && !ReferenceEquals(own, canvas) && (!own.Enabled || own.IsSortedAlone))
            return false;
        var group = widget.Object.Get<CanvasGroup>();
        return !group || !group.Enabled || group.Alpha > 0;
    }

    private static string KindOf(SceneObject widget)
    {
        var kind = "";
        foreach (var component in widget.Components)
        {
            if (component is Control control)
                return Describe(control);
            if (component is Canvas or ScrollView || component is Graphic { Enabled: true } && kind.Length == 0)
                kind = component.GetType().Name;
        }
        return kind;
    }

    private static string Describe(Control control)
    {
        var state = control switch
        {
            Toggle { IsOn: true } => " on",
            Slider slider => $" {slider.Value:0.###}",
            TextField { IsFocused: true } => " focused",
            _ => "",
        };
        return control.GetType().Name + state + (control.IsInteractable() ? "" : " disabled");
    }

    private static string TextOf(SceneObject widget)
    {
        var text = widget.Get<Text>();
        return text && text.Enabled ? text.Value : "";
    }
}
