namespace Engine;

/// <summary>
/// Finds texts that have too little room: a word that is broken in the middle, letters that reach beyond their background, two texts in the
/// same place.
/// </summary>
public static class Misfits
{
    /// <summary>Pixels by which a text may be larger than its place: its letters don't fill all of the text's rectangle.</summary>
    private const float slack = 2;

    public static List<string> Find()
    {
        var (found, seen) = (new List<string>(), new List<(Text Text, Rect Area, RectTransform? Ground)>());
        Screens.Update();
        foreach (var canvas in Screens.Sorted)
        {
            if (!canvas.IsShown || canvas.Mode == CanvasMode.World)
                continue;
            seen.Clear();
            foreach (var control in canvas.Object.GetAllInChildren<Control>())
                if (IsSeen(control, canvas) && Beyond(control, RectTransform.Of(control.Object).WorldRect) is var far and > 0)
                    found.Add($"{control.Transform.Parent!.Name}/{control.Name} lies {far:0} pixels outside the screen");
            foreach (var text in canvas.Object.GetAllInChildren<Text>())
                if (text.Value.Trim().Length > 0 && text.ShownColor.A > 0.05f && IsSeen(text, canvas))
                    Check(text, seen, found);
        }
        return found;
    }

    private static bool IsSeen(Component widget, Canvas canvas) =>
        widget.Enabled && RectTransform.Of(widget.Object) is var place && place.Canvas is { IsAlive: true, IsShown: true } own && own.SortedWith == canvas
        && ScreenText.IsInView(place) && OpacityOf(widget) > 0.05f;

    private static void Check(Text text, List<(Text Text, Rect Area, RectTransform? Ground)> seen, List<string> found)
    {
        var area = AreaOf(text);
        var screen = new Rect(0, 0, Window.Width, Window.Height);
        if (FollowsWorld(text) && !area.Overlaps(screen))
            return;         // the text names a place of the battle that is out of sight
        var ground = GroundOf(text);
        var room = ground ? ground.WorldRect : screen;
        var isScrolled = ground && ground.Object.GetInParents<RectMask>();
        if (BreaksWord(text))
            Say("breaks a word");
        if (area.X < room.X - slack || area.Right > room.Right + slack)
            Say($"is {MathF.Max(room.X - area.X, area.Right - room.Right):0} pixels too wide");
        if (Beyond(text, area) is var far and > 0)
            Say($"lies {far:0} pixels outside the screen");
        if (!isScrolled && area.Height > room.Height + 2 * slack)
            Say($"is {area.Height - room.Height:0} pixels too high");
        foreach (var (other, place, otherGround) in seen)
            if (ground == otherGround && Shrunk(area).Overlaps(Shrunk(place)))       // on different grounds, one ground hides the other's text
                Say($"lies over \"{other.Value}\"");
        seen.Add((text, area, ground));

        void Say(string what) => found.Add($"{text.Transform.Parent!.Name}/{text.Name} \"{text.Value}\" {what}");
        static Rect Shrunk(Rect area) => new(area.X + slack, area.Y + area.Height * 0.2f, area.Width - 2 * slack, area.Height * 0.6f);
    }

    private static bool BreaksWord(Text text)
    {
        for (var i = 1; i < text.Lines.Count; i++)
            if (text.Lines[i].FirstCharacter is > 0 and var next && next < text.Value.Length && char.IsAsciiLetterOrDigit(text.Value[next - 1]) && char.IsAsciiLetterOrDigit(text.Value[next]))
                return true;
        return false;
    }

    /// <summary>The rectangle in which the letters stand, in pixels.</summary>
    private static Rect AreaOf(Text text)
    {
        var rect = text.RectTransform.Rect;
        var size = new Vector2(text.Layout.Width, text.PreferredHeight);
        var free = new Vector2(rect.Width, rect.Height) - size;
        var low = new Vector3(rect.X + free.X * ((int)text.Alignment % 3 * 0.5f), rect.Y + free.Y * (1 - (int)text.Alignment / 3 * 0.5f), 0);
        var (from, to) = (text.Transform.ToWorldPoint(low), text.Transform.ToWorldPoint(low + new Vector3(size, 0)));
        return new Rect(from.X, from.Y, to.X - from.X, to.Y - from.Y);
    }

    /// <summary>
    /// The mask or the nearest image behind the text; null if the battle itself is behind it. An image counts only if the middle of the
    /// text lies within it.
    /// </summary>
    private static RectTransform? GroundOf(Text text)
    {
        var middle = text.RectTransform.WorldRect.Center;
        for (var part = text.Transform; part.Parent is var above && above != null; part = above)
        {
            for (var i = part.SiblingIndex - 1; i >= 0; i--)
                if (Carries(above.Children[i]))
                    return RectTransform.Of(above.Children[i].Object);
            if (Carries(above))
                return RectTransform.Of(above.Object);
        }
        return null;

        bool Carries(Transform widget)
        {
            var (mask, picture) = (widget.Object.Get<RectMask>(), widget.Object.Get<Graphic>());
            return widget.Object.IsActive && (mask && mask.Enabled || picture && picture is not Text && picture.Enabled && picture.ShownColor.A > 0.05f)
                && RectTransform.Of(widget.Object).WorldRect.Contains(middle);
        }
    }

    /// <summary>How far the seen part of a widget reaches over the edge of the screen; 0 when all of it is there.</summary>
    private static float Beyond(Component widget, Rect area)
    {
        if (FollowsWorld(widget))
            return 0;
        for (var above = widget.Transform.Parent; above != null; above = above.Parent)
            if (above.Object.Get<RectMask>() is { IsAlive: true, Enabled: true })
                area = area.Common(RectTransform.Of(above.Object).WorldRect);
        var far = MathF.Max(MathF.Max(-area.X, -area.Y), MathF.Max(area.Right - Window.Width, area.Top - Window.Height));
        return far > slack ? far : 0;
    }

    private static bool FollowsWorld(Component widget) => RectTransform.Of(widget.Object).Canvas!.SortedWith.FollowsWorld;

    private static float OpacityOf(Component widget)
    {
        var opacity = 1f;
        for (var above = widget.Transform; above != null; above = above.Parent)
            if (above.Object.Get<CanvasGroup>() is { IsAlive: true, Enabled: true } group)
                opacity *= group.Alpha;
        return opacity;
    }
}
