namespace Engine;

/// <summary>Draws the caret and the selection of a text field over its text, and moves a long line so that the caret stays in sight.</summary>
internal sealed class TextMarks(TextField field, Text text, TextEdit edit)
{
    private const float blinkSeconds = 1.06f;

    private readonly List<Image> marks = [];
    private Image? caret;
    private float blink, scroll;
    private int character;
    private Vector2 room;

    /// <summary>Places the caret and the selection, and starts the caret's blinking again.</summary>
    /// <param name="character">Number of the character before which the caret stands.</param>
    public void Show(int character)
    {
        (blink, this.character, room) = (0, character, text.RectTransform.Size);
        foreach (var mark in marks)
            mark.Enabled = false;
        if (caret)
            caret.Enabled = field.IsFocused;
        if (!field.IsFocused)
        {
            ScrollTo(0);
            return;
        }
        if (!caret)
            caret = Make("Caret");
        var place = Place(caret, character, character);
        if (!field.MultiLine)
            ScrollTo(place.X);
        if (edit.MarkedLength > 0)
            MarkLines(edit.Start, edit.Start + edit.MarkedLength);
    }

    /// <summary>Makes the caret blink, called once a frame. Returns its rectangle in pixels.</summary>
    public Rect? Blink()
    {
        if (!caret)
            return null;
        // The caret's place must be found again when the field was chosen before it was laid out.
        if (text.RectTransform.Size != room)
            Show(character);
        blink = (blink + Clock.UnscaledFrameTime) % blinkSeconds;
        caret.Color = field.CaretColor.WithAlpha(blink < blinkSeconds / 2 ? field.CaretColor.A : 0);
        return caret.RectTransform.WorldRect;
    }

    private void MarkLines(int start, int end)
    {
        var layout = text.Layout;
        var (first, last) = (layout.PlaceOf(start).Line, layout.PlaceOf(end).Line);
        for (var line = first; line <= last; line++)
        {
            while (marks.Count <= line - first)
                marks.Add(Make("Marked"));
            var mark = marks[line - first];
            mark.Enabled = true;
            mark.Color = field.SelectionColor;
            Place(mark, Math.Max(start, layout.Lines[line].FirstCharacter), line == last ? end : layout.Lines[line + 1].FirstCharacter - 1);
        }
    }

    private Image Make(string name)
    {
        var image = Widgets.Add<Image>(text, name);
        image.RaycastTarget = false;
        image.Color = field.CaretColor;
        (image.RectTransform.AnchorMin, image.RectTransform.AnchorMax, image.RectTransform.Pivot) = (Vector2.Zero, Vector2.Zero, Vector2.Zero);
        return image;
    }

    private Vector2 Place(Image image, int from, int to)
    {
        var rect = text.RectTransform.Rect;
        var (line, x) = text.Layout.PlaceOf(from);
        var width = to > from ? text.Layout.PlaceOf(to).X - x : 0;
        var height = text.LineHeight(text.Size);
        var place = text.StartOf(line, rect) - new Vector2(rect.X, rect.Y) + new Vector2(x, -height);
        image.RectTransform.SizeDelta = new Vector2(Math.Max(width, field.CaretWidth), height);
        image.RectTransform.AnchoredPosition = place;
        return place;
    }

    private void ScrollTo(float x)
    {
        // A field that was never laid out may have a width below 0.
        var room = Math.Max(0, text.RectTransform.Size.X - field.CaretWidth);
        var wanted = Math.Clamp(Math.Clamp(scroll, x - room, x), 0, Math.Max(0, text.Layout.Width - room));
        if (wanted == scroll)
            return;
        text.RectTransform.AnchoredPosition += new Vector2(scroll - wanted, 0);
        scroll = wanted;
    }
}
