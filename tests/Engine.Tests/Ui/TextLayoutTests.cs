/*
 * Checks how TextLayout turns a string into glyphs and lines, without drawing anything. Most tests
 * build two layouts, one from the text in question and one from a text that should look the same,
 * and compare their glyphs. Where the two strings differ in length only glyph number and X are
 * compared, because each glyph also carries the index of its source character.
 */
namespace Engine.Tests;

public class TextLayoutTests : Screen
{
    [Theory]
    // A width in letters of the same width; the lines that come of it, tags left out.
    [InlineData("aaaa aaaa", 20, "aaaa aaaa")]
    [InlineData("aaaa aaaa", 6, "aaaa |aaaa")]
    [InlineData("aaaaaaaa", 3, "aaa|aaa|aa")]
    [InlineData("aa\naa", 20, "aa|aa")]
    [InlineData("aa\n\naa", 20, "aa||aa")]
    [InlineData("蓝队占领，红队", 7, "蓝队占|领，红队")]
    [InlineData("<color=red>aa</color> aa", 20, "aa aa")]
    [InlineData("<color=#ff0000>aaa</color> <b>aaa</b>", 5, "aaa |aaa")]
    [InlineData("<colour=red>a</colour>", 99, "<colour=red>a</colour>")]
    [InlineData("<color=nothing>a", 99, "<color=nothing>a")]
    [InlineData("<color=re", 99, "<color=re")]
    [InlineData("1 < 2 > 0", 99, "1 < 2 > 0")]
    [InlineData("a</color>", 99, "a</color>")]
    [InlineData("<sprite index=1>a", 99, "*a")]
    [InlineData("", 10, "")]
    public void Texts_break_into_lines(string text, float letters, string expected)
    {
        var layout = new TextLayout();
        var font = Font.Default;
        // This is the width of one letter at size 10. The 0.1 added below keeps rounding from
        // breaking a line that just fits.
        var width = font.AdvanceOf(font.GlyphOf('a')) * 10;
        layout.Build(text, font, 10, width * letters + 0.1f, isRich: true);
        var lines = layout.Lines.Select((line, i) =>
        {
            var end = i + 1 < layout.Lines.Count ? layout.Lines[i + 1].FirstGlyph : layout.Glyphs.Count;
            // Character points into the source with its tags, so a tag that was understood leaves
            // a gap, while an unknown or unfinished one shows up as plain text. A sprite has a
            // negative glyph and no letter to look up.
            return string.Concat(layout.Glyphs[line.FirstGlyph..end].Select(glyph => glyph.Glyph < 0 ? '*' : text[glyph.Character]));
        });
        Assert.Equal(expected, string.Join('|', lines));
    }

    [Theory]
    [InlineData("<color=red>Fragg</color> ß1", "<color=red>FRAGG</color> ẞ1")]
    [InlineData("Iğdırlı Άρης Щёлк", "IĞDIRLI ΆΡΗΣ ЩЁЛК")]
    public void Capitals_change_letters_but_no_tags(string text, string expected)
    {
        var (written, large) = (new TextLayout(), new TextLayout());
        written.Build(text, Font.Default, 10, 999, isRich: true, isCapital: true);
        large.Build(expected, Font.Default, 10, 999, isRich: true);
        // Whole glyphs are compared, so both texts must be equally long: ß has to become the
        // single ẞ and not SS.
        Assert.Equal(large.Glyphs, written.Glyphs);
    }

    /// <summary>Those of the font are made for Chinese.</summary>
    [Theory]
    [InlineData("“Don’t”, he said…", "ʻʻDonʼtʼʼ, he said...")]
    [InlineData("Щёлк…", "Щёлк...")]
    public void Dots_and_quotation_marks_take_the_room_of_letters(string text, string expected)
    {
        Assert.Equal(Look(expected), Look(text));
        // Latin letters further ahead are not enough: right behind the wide question mark the dots
        // keep the font's own form, as they do when they stand alone.
        Assert.NotEqual(Look("TALON？..."), Look("TALON？…"));
        Assert.NotEqual(Look("..."), Look("…"));

        static IEnumerable<(int, float)> Look(string text)
        {
            var layout = new TextLayout();
            layout.Build(text, Font.Default, 10, 999, isRich: true);
            return layout.Glyphs.Select(glyph => (glyph.Glyph, glyph.X));
        }
    }

    [Theory]
    // What comes in pieces or with signs that nobody sees looks like the text beside it.
    [InlineData("Zoe\u0308 S\u0327u\u0308kru\u0308", "Zoë Şükrü")]
    [InlineData("e\u0323\u0302 e\u0302\u0323", "ệ ệ")]
    [InlineData("И\u0306\u1112\u1161\u11ab\u1100\u1173\u11af", "Й한글")]
    [InlineData("a\u200db\ufe0f\u200b\ufeff\u0001c", "abc")]
    [InlineData("a\u205fb", "a b")]
    [InlineData("か\u3099ハ\u309a", "がパ")]
    public void Letters_in_pieces_are_put_together(string text, string expected)
    {
        var (written, whole) = (new TextLayout(), new TextLayout());
        written.Build(text, Font.Default, 10, 999, isRich: true);
        whole.Build(expected, Font.Default, 10, 999, isRich: true);
        // Glyph 0 is what a font gives for a letter it lacks. Were both texts made of it, the
        // comparison below would hold and prove nothing.
        Assert.DoesNotContain(whole.Glyphs, glyph => glyph.Glyph == 0);
        Assert.Equal(whole.Glyphs.Select(glyph => (glyph.Glyph, glyph.X)), written.Glyphs.Select(glyph => (glyph.Glyph, glyph.X)));
    }

    [Fact]
    public void Colours_reach_to_the_end_of_their_tag()
    {
        var layout = new TextLayout();
        layout.Build("<color=#112233>a<color=#44556677>b</color>c</color>d", Font.Default, 10, 999, isRich: true);
        // Red ends up in the lowest byte, and a missing alpha becomes ff: #112233 gives
        // 0xff332211. Closing the inner tag brings back the outer colour for c, and d, outside of
        // both, has 0 for no colour of its own.
        Assert.Equal([0xff332211, 0x77665544, 0xff332211, 0u], layout.Glyphs.Select(glyph => glyph.Look.Color));
    }
}
