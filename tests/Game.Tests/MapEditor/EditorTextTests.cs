/*
 * Checks the conversions between what an author types or reads and the values behind it: colours,
 * numbers, names of settings and their Chinese texts. The tests call the converters directly and
 * open no editor. Only the last one needs the game's content, which it loads itself.
 */
using System.Text.RegularExpressions;

namespace Game.Tests;

/// <summary>What the author reads and types in the editor's fields.</summary>
public sealed class EditorTextTests
{
    /// <summary>
    /// Three digits are doubled, and missing opacity becomes FF. From the first pair that cannot be
    /// read, all that follows is FF: 10GG00 keeps its 10 and loses even the good 00.
    /// </summary>
    [Theory]
    [InlineData("#abc", "#AABBCCFF")]
    [InlineData(" #00ff0080\r\n", "#00FF0080")]
    [InlineData("80FF00", "#80FF00FF")]
    [InlineData("12345", "#FFFFFFFF")]
    [InlineData("GG0000", "#FFFFFFFF")]
    [InlineData("10GG00", "#10FFFFFF")]
    [InlineData("-1-1-1", "#FFFFFFFF")]
    public void Colours_are_typed_as_digits(string typed, string shown) => Assert.Equal(shown, Utils.ColorToHex(Utils.HexToColor(typed)));

    /// <summary>
    /// A lone comma marks the fraction, but commas that repeat or stand before a point only group
    /// digits. A second point is dropped, so 1.2.3 gives 1.23. A number too large for a float gives
    /// 0.
    /// </summary>
    [Theory]
    [InlineData("1,234.5 m", 1234.5f)]
    [InlineData("1,234,567", 1234567)]
    [InlineData("-42,5", -42.5f)]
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
        // The usual form of 1e-7 would be 1E-07, which nobody should have to read or type in a
        // field.
        Assert.DoesNotContain('E', text);
        Assert.Equal(value, NumberText.Parse(text));
    }

    /// <summary>
    /// The last case rounds to zero only through its format, and .NET would keep the minus and
    /// print -0.
    /// </summary>
    [Theory]
    [InlineData(-0f, "")]
    [InlineData(-1e-30f, "")]
    [InlineData(-0.04f, "0")]
    public void Nothing_has_no_minus(float value, string form) => Assert.Equal("0", NumberText.Of(value, form));

    /// <summary>
    /// A space goes in where a capital follows a small letter; a run of capitals stays whole, hence
    /// HDRSky.
    /// </summary>
    [Theory]
    [InlineData("maxHealth", "Max Health")]
    [InlineData("capture range", "Capture Range")]
    [InlineData("useHDRSky", "Use HDRSky")]
    public void Names_of_settings_are_words(string member, string shown) => Assert.Equal(shown, PropertyBinding.TitleCase(member));

    /// <summary>Whoever adds a thing, a texture or a setting gives it a Chinese name as well.</summary>
    [Fact]
    public void All_names_that_authors_read_are_there_in_Chinese()
    {
        // The asset tables are filled from the game folders, so these two steps come before any
        // name is collected.
        Statics.ResetAll();
        Content.AddGameFolders();
        var settings = typeof(MapEditorObject).Assembly.GetTypes().Where(type => type is { IsAbstract: false } && (typeof(IPropertyContainer).IsAssignableFrom(type) || typeof(IPropertyChangeNotify).IsAssignableFrom(type)))
            .SelectMany(EditableMember.Of).Where(member => PropertyText.Knows(member.Type)).ToArray();
        // Gathers names of prefabs, their folders (the third part of the path), textures,
        // settings, enum values and window titles. Those without an entry are joined into one
        // text, so a failure lists all that are missing.
        var names = AssetTable.GetAllPrefabs().Select(asset => asset.sceneObject!.Name.Replace('-', ' '))
            .Concat(AssetTable.GetAllPrefabs().Select(asset => asset.path!.Split('/')[2]))
            .Concat(AssetTable.GetAllTextures().Select(asset => asset.texture!.Name))
            .Concat(settings.Select(member => PropertyBinding.PickName(member.Name, member.Mark?.name ?? "")))
            .Concat(settings.Select(member => member.Type).Append(typeof(LevelColorGrading.Preset)).Where(type => type.IsEnum).SelectMany(Enum.GetNames).Select(PropertyBinding.TitleCase))
            .Concat(Directory.GetFiles(Path.GetDirectoryName(Content.Find("screens/editor/screen.xml"))!, "*.xml", SearchOption.AllDirectories)
                .SelectMany(file => Regex.Matches(File.ReadAllText(file), "initialTitle=\"([^\"]+)").Select(title => title.Groups[1].Value)));
        // Numbers of types are the same everywhere.
        Assert.Equal("", string.Join(", ", names.Distinct().Where(name => !name.Any(char.IsDigit) && !multiLangConst.LangMap_cn.ContainsKey(name))));
    }
}
