namespace Engine;

/// <summary>The style of the characters after a tag. A colour of 0 stands for the text's own colour.</summary>
internal record struct TextLook(uint Color, bool IsBold, bool IsItalic);

/// <summary>
/// Reads the tags in a text: colour by name or #rrggbb(aa), bold, italic, and icons. Incomplete and unknown tags are shown as they are written, so
/// a text may appear letter by letter.
/// </summary>
internal sealed class RichText
{
    private static readonly Dictionary<string, uint> names = new(StringComparer.OrdinalIgnoreCase)
    {
        ["red"] = Rgb(0xff5a4f), ["blue"] = Rgb(0x5aa2ff), ["green"] = Rgb(0x62d26f), ["yellow"] = Rgb(0xffd84a), ["orange"] = Rgb(0xffa033),
        ["white"] = Rgb(0xffffff), ["black"] = Rgb(0x000000), ["grey"] = Rgb(0x9aa4ad), ["gray"] = Rgb(0x9aa4ad), ["cyan"] = Rgb(0x55dfe6),
        ["magenta"] = Rgb(0xe56be0), ["purple"] = Rgb(0xa97be8), ["lime"] = Rgb(0xa8e04a), ["brown"] = Rgb(0xb0804f), ["silver"] = Rgb(0xc8ced3),
    };

    private readonly Stack<uint> colors = new();
    private int bold, italic;

    public TextLook Look => new(colors.TryPeek(out var color) ? color : 0, bold > 0, italic > 0);

    public void Begin()
    {
        colors.Clear();
        bold = italic = 0;
    }

    /// <summary>Reads the tag that begins at this place in the text, if there is one.</summary>
    /// <param name="length">The number of characters in the tag; 0 if there is none.</param>
    /// <param name="icon">The number of the icon that the tag stands for, or −1.</param>
    public void Take(ReadOnlySpan<char> text, out int length, out int icon)
    {
        (length, icon) = (0, -1);
        var end = text.IndexOf('>');
        if (end < 2)
            return;
        var tag = text[1..end];
        var known = true;
        if (tag.StartsWith("color="))
            known = TryColor(tag[6..]);
        else if (tag.StartsWith("sprite index="))
            known = int.TryParse(tag[13..], out icon) && icon >= 0;
        else
            switch (tag)
            {
                case "/color" when colors.Count > 0: colors.Pop(); break;
                case "b": bold++; break;
                case "/b" when bold > 0: bold--; break;
                case "i": italic++; break;
                case "/i" when italic > 0: italic--; break;
                default: known = false; break;
            }
        if (known)
            length = end + 1;
        else
            icon = -1;
    }

    /// <summary>A text without its tags for colour, bold and italic. Tags for icons are kept.</summary>
    public static string Plain(string text)
    {
        var rich = new RichText();
        for (var i = text.IndexOf('<'); i >= 0; i = text.IndexOf('<', i))
        {
            rich.Take(text.AsSpan(i), out var length, out var icon);
            if (length > 0 && icon < 0)
                text = text.Remove(i, length);
            else
                i++;
        }
        return text;
    }

    private bool TryColor(ReadOnlySpan<char> value)
    {
        value = value.Trim('"');
        if (names.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(value, out var color))
            colors.Push(color);
        else if (value.Length is 7 or 9 && Color.TryParse(value.ToString(), out var own))
            colors.Push(Pack(own));
        else
            return false;
        return true;
    }

    /// <summary>
    /// Packs a colour into a number for the graphics card, with red in the lowest byte. Never 0 for a visible colour, since 0 stands for the text's
    /// own colour.
    /// </summary>
    public static uint Pack(in Color color)
    {
        var bytes = Vector4.Clamp(color.ToVector(), Vector4.Zero, Vector4.One) * 255 + new Vector4(0.5f);
        return (uint)bytes.X | (uint)bytes.Y << 8 | (uint)bytes.Z << 16 | (uint)bytes.W << 24;
    }

    private static uint Rgb(uint code) => code >> 16 & 0xff | code & 0xff00 | (code & 0xff) << 16 | 0xff000000;
}
