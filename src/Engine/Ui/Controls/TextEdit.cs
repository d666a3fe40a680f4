using System.Text;

namespace Engine;

/// <summary>A text while it is edited, with a caret. The part between the caret and an anchor is selected.</summary>
internal sealed class TextEdit
{
    public string Text { get; private set; } = "";
    public int Caret { get; private set; }
    public int Anchor { get; set; }

    public int Start => Math.Min(Caret, Anchor);
    public int MarkedLength => Math.Abs(Caret - Anchor);
    public string Marked => Text.Substring(Start, MarkedLength);

    public void Set(string text)
    {
        Text = text;
        Caret = Anchor = text.Length;
    }

    public void Place(int caret, bool mark)
    {
        Caret = Math.Clamp(caret, 0, Text.Length);
        if (!mark)
            Anchor = Caret;
    }

    public void MarkAll() => (Anchor, Caret) = (0, Text.Length);

    public void MarkWord()
    {
        var (from, to) = (Caret, Caret);
        while (from > 0 && IsWord(from - 1))
            from--;
        while (to < Text.Length && IsWord(to))
            to++;
        (Anchor, Caret) = (from, to);
    }

    /// <summary>
    /// Writes a character in place of the selected ones; an accent joins the letter before it. Does nothing when the text would become longer
    /// than the limit.
    /// </summary>
    public void Insert(Rune character, int limit)
    {
        var (start, replaced) = (Start, MarkedLength);
        if (replaced == 0 && start > 0 && Letters.Join(Text[start - 1], character.Value) is > 0 and var whole)
            (start, replaced, character) = (start - 1, 1, new Rune(whole));
        if (Text.Length - replaced + character.Utf16SequenceLength > limit)
            return;
        Text = string.Concat(Text.AsSpan(0, start), character.ToString(), Text.AsSpan(start + replaced));
        Caret = Anchor = start + character.Utf16SequenceLength;
    }

    /// <summary>Moves the caret to the next character or word, or, when a part is selected, to the end of that part.</summary>
    public void Step(int direction, bool word, bool mark)
    {
        if (MarkedLength > 0 && !mark && !word)
            Place(direction < 0 ? Start : Start + MarkedLength, mark: false);
        else
            Place(Next(direction, word), mark);
    }

    /// <summary>Erases what is selected; if nothing is, the character or word before (−1) or behind (1) the caret.</summary>
    public void Erase(int direction, bool word)
    {
        if (MarkedLength == 0)
            Anchor = Next(direction, word);
        var start = Start;
        Text = Text.Remove(start, MarkedLength);
        Caret = Anchor = start;
    }

    private int Next(int direction, bool word)
    {
        if (direction == 0)
            return Caret;
        var at = Math.Clamp(Caret + direction, 0, Text.Length);
        while (at > 0 && at < Text.Length && (char.IsLowSurrogate(Text[at]) || Letters.IsMark(Text[at])))
            at += direction;
        if (!word)
            return at;
        // First past the blanks, then past the word.
        var isInWord = false;
        for (at = Caret; direction < 0 ? at > 0 : at < Text.Length; at += direction)
        {
            var next = IsWord(direction < 0 ? at - 1 : at);
            if (isInWord && !next)
                break;
            isInWord |= next;
        }
        return at;
    }

    private bool IsWord(int at) => char.IsLetterOrDigit(Text[at]) || Text[at] == '_';
}
