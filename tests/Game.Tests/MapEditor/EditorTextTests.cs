namespace Game.Tests;

/// <summary>What the author reads and types in the editor's fields.</summary>
public sealed class EditorTextTests
{
    [Theory]
    [InlineData("#abc", "#AABBCCFF")]
    [InlineData(" #00ff0080\r\n", "#00FF0080")]
    [InlineData("80FF00", "#80FF00FF")]
    [InlineData("12345", "#FFFFFFFF")]
    [InlineData("GG0000", "#FFFFFFFF")]
    [InlineData("10GG00", "#10FFFFFF")]
    public void Colours_are_typed_as_digits(string typed, string shown) => Assert.Equal(shown, Utils.ColorToHex(Utils.HexToColor(typed)));

    [Theory]
    [InlineData("1,234.5 m", 1234.5f)]
    [InlineData("-0.25-", -0.25f)]
    [InlineData("1.2.3", 1.23f)]
    [InlineData("", 0)]
    [InlineData("999999999999999999999999999999999999999999", 0)]
    public void Slips_of_the_finger_do_not_spoil_a_number(string typed, float value) => Assert.Equal(value, NumberText.Parse(typed));

    [Theory]
    [InlineData(0.1f)]
    [InlineData(-312.45f)]
    [InlineData(1e-7f)]
    [InlineData(123456789f)]
    public void Numbers_read_back_as_they_were_and_have_no_exponent(float value)
    {
        var text = NumberText.Of(value);
        Assert.DoesNotContain('E', text);
        Assert.Equal(value, NumberText.Parse(text));
    }

    [Theory]
    [InlineData("maxHealth", "Max Health")]
    [InlineData("capture range", "Capture Range")]
    [InlineData("useHDRSky", "Use HDRSky")]
    public void Names_of_settings_are_words(string member, string shown) => Assert.Equal(shown, PropertyBinding.TitleCase(member));
}
