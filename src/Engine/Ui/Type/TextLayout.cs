using System.Text;

namespace Engine;

/// <summary>A glyph at its place in a line.</summary>
/// <param name="Glyph">Number of the glyph in the font; −1 − n for icon n.</param>
/// <param name="X">Distance from the start of the line, before the line is aligned.</param>
/// <param name="Character">Number of its character in the text as it was given, tags included.</param>
internal record struct PlacedGlyph(int Glyph, float X, float Width, int Character, TextLook Look);

/// <summary>
/// A line of a text that was laid out: the index of its first glyph, the index of its first character in the text, and its width without
/// blanks at the end.
/// </summary>
public readonly record struct TextLine(int FirstGlyph, int FirstCharacter, float Width);

/// <summary>Breaks a text into lines and places its glyphs. Chinese breaks between characters, but not before a full stop or after an opening bracket.</summary>
internal sealed class TextLayout
{
    private const string notFirst = "，。！？；：、）》」』】〕％…—·,.!?;:)]}%";
    private const string notLast = "（《「『【〔([{";

    public readonly List<PlacedGlyph> Glyphs = [];
    public readonly List<TextLine> Lines = [];
    private readonly RichText rich = new();
    private Font font = null!;
    private float size, limit, tracking, x;
    private int lineStart, lineCharacter, breakAt, previous, previousGlyph, blank;

    public float Width { get; private set; }
    /// <summary>Whether any line was broken because there was no more room.</summary>
    public bool IsWrapped { get; private set; }

    /// <summary>Lays out a text.</summary>
    /// <param name="size">Height of an em; all results are in the same unit.</param>
    /// <param name="limit">Greatest width of a line; infinite if lines should not break.</param>
    /// <param name="isCapital">Whether small letters are shown as capitals.</param>
    public void Build(string text, Font font, float size, float limit, bool isRich, float tracking = 0, bool isCapital = false)
    {
        Glyphs.Clear();
        Lines.Clear();
        rich.Begin();
        IsWrapped = false;
        (this.font, this.size, this.limit, this.tracking) = (font, size, limit, tracking);
        (Width, x, lineStart, lineCharacter, breakAt, previous, previousGlyph, blank) = (0, 0, 0, 0, -1, 0, 0, font.GlyphOf(' '));
        bool? isChinese = null;
        for (var i = 0; i < text.Length;)
        {
            if (isRich && text[i] == '<' && TakeTag(text, i) is > 0 and var length)
            {
                i += length;
                continue;
            }
            Rune.DecodeFromUtf16(text.AsSpan(i), out var rune, out var used);
            while (i + used < text.Length && Letters.Join(rune.Value, text[i + used]) is > 0 and var whole)
                (rune, used) = (new Rune(whole), used + 1);
            if (isCapital)
                rune = Letters.CapitalOf(rune);
            if (rune.Value == '\n')
                EndLine(i + 1);
            else if (SmallForm(rune.Value) is { Length: > 0 } signs && !(isChinese ??= IsChinese(text)))
                foreach (var sign in signs)
                    Place(new Rune(sign), i);
            else if (!Letters.IsUnseen(rune.Value))
                Place(rune, i);
            i += used;
        }
        EndLine(text.Length);
    }

    /// <summary>Reads the tag at a place in the text.</summary>
    /// <returns>Length of the tag; 0 if there is none.</returns>
    private int TakeTag(string text, int at)
    {
        rich.Take(text.AsSpan(at), out var length, out var icon);
        if (icon < 0)
            return length;
        Add(new PlacedGlyph(-1 - icon, x, size * 1.1f, at, rich.Look), 'x');
        previousGlyph = 0;
        return length;
    }

    private void Place(Rune letter, int character)
    {
        var glyph = font.GlyphOf(letter.Value);
        if (glyph == 0 && Rune.IsWhiteSpace(letter))
            glyph = blank;
        if (glyph != 0 && Letters.IsMark(letter.Value) && Glyphs.Count > lineStart)
        {
            // The font has no letter with this accent: it is drawn over the middle of the letter before.
            var half = Glyphs[^1].Width / 2;
            Add(new PlacedGlyph(glyph, x - half, half, Glyphs[^1].Character, rich.Look), letter.Value);
            return;
        }
        if (previousGlyph != 0)
            x += font.KerningOf(previousGlyph, glyph) * size;
        var advance = letter.Value == '\t' ? 1 : font.AdvanceOf(glyph);
        Add(new PlacedGlyph(glyph, x, (advance + tracking + (rich.Look.IsBold ? Font.BoldWidth * 0.7f : 0)) * size, character, rich.Look), letter.Value);
        previousGlyph = glyph;
    }

    /// <summary>Where the caret stands before a character: the line, and the distance from the line's start.</summary>
    public (int Line, float X) PlaceOf(int character)
    {
        var line = Lines.Count - 1;
        while (line > 0 && Lines[line].FirstCharacter > character)
            line--;
        var end = line + 1 < Lines.Count ? Lines[line + 1].FirstGlyph : Glyphs.Count;
        var at = 0f;
        for (var i = Lines[line].FirstGlyph; i < end; i++)
        {
            if (Glyphs[i].Character >= character)
                return (line, Glyphs[i].X);
            at = Glyphs[i].X + Glyphs[i].Width;
        }
        return (line, at);
    }

    /// <summary>The character before which the caret stands when somebody clicks at this distance from the line's start.</summary>
    public int CharacterAt(int line, float distance, int textLength)
    {
        line = Math.Clamp(line, 0, Lines.Count - 1);
        var isLast = line + 1 == Lines.Count;
        var end = isLast ? Glyphs.Count : Lines[line + 1].FirstGlyph;
        for (var i = Lines[line].FirstGlyph; i < end; i++)
            if (distance < Glyphs[i].X + Glyphs[i].Width / 2)
                return Glyphs[i].Character;
        return isLast ? textLength : Lines[line + 1].FirstCharacter - 1;
    }

    private void Add(PlacedGlyph glyph, int character)
    {
        var isBlank = character is ' ' or '\t';
        var mayBreakBefore = Glyphs.Count > lineStart && !isBlank && MayBreak(previous, character);
        if (mayBreakBefore)
            breakAt = Glyphs.Count;
        previous = character;
        Glyphs.Add(glyph);
        x = glyph.X + glyph.Width;
        if (isBlank || x <= limit + 0.01f || Glyphs.Count - lineStart < 2)
            return;
        // The line is too long: it ends at the last place where it may break, or right here within one long word.
        var next = breakAt > lineStart ? breakAt : Glyphs.Count - 1;
        var shift = Glyphs[next].X;
        IsWrapped = true;
        CloseLine(next, Glyphs[next].Character);
        for (var i = next; i < Glyphs.Count; i++)
            Glyphs[i] = Glyphs[i] with { X = Glyphs[i].X - shift };
        x -= shift;
    }

    private static bool MayBreak(int left, int right)
    {
        if (left is ' ' or '\t' or '-' or '/')
            return true;
        if (!IsIdeograph(left) && !IsIdeograph(right))
            return false;
        return !notFirst.Contains((char)right) && !notLast.Contains((char)left);
    }

    /// <summary>
    /// Replaces a punctuation mark by smaller characters, for texts that are not Chinese; empty for characters that stay. The font has
    /// these marks as Chinese writes them, each as wide as a Chinese character and the dots at half height.
    /// </summary>
    private static string SmallForm(int character) => character switch { '…' => "...", '‘' => "ʻ", '’' => "ʼ", '“' => "ʻʻ", '”' => "ʼʼ", _ => "" };

    private static bool IsChinese(string text) => !text.Any(char.IsLetter) || text.Any(static letter => IsIdeograph(letter));

    private static bool IsIdeograph(int character) => character is >= 0x2e80 and < 0xd7b0 or >= 0xf900 and < 0xfb00 or >= 0xff00 and < 0xfff0;

    private void EndLine(int nextCharacter)
    {
        CloseLine(Glyphs.Count, nextCharacter);
        (x, previousGlyph) = (0, 0);
    }

    private void CloseLine(int endGlyph, int nextCharacter)
    {
        var last = endGlyph - 1;
        while (last >= lineStart && Glyphs[last].Glyph == blank)
            last--;
        var width = last < lineStart ? 0 : Glyphs[last].X + Glyphs[last].Width;
        Lines.Add(new TextLine(lineStart, lineCharacter, width));
        Width = Math.Max(Width, width);
        (lineStart, lineCharacter, breakAt) = (endGlyph, nextCharacter, -1);
    }
}
