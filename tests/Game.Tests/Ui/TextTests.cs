/*
 * Checks the texts of the game: that the font can draw them, that the tables of names are complete
 * and that lookups follow the chosen language. Several tests read the content's XML files, and one
 * the source code too, so a new name or character added there can fail a test here without any
 * change to this class. The language is a static field of GameManager, which a test sets before it
 * asks for a text; the constructor resets such state.
 */
using System.Text;
using System.Xml.Linq;

namespace Game.Tests;

public class TextTests
{
    public TextTests()
    {
        Statics.ResetAll();
        Content.AddGameFolders();
    }

    [Fact]
    public void The_font_has_every_character_of_the_game()
    {
        var font = Font.Default;
        // Three steps up from the font file: past fonts and past content to the folder that holds
        // both content and src.
        var root = Path.GetDirectoryName(Path.GetDirectoryName(Path.GetDirectoryName(Content.Find("fonts/NotoSansSC-Medium.ttf")!)!)!)!;
        var files = Directory.GetFiles(Path.Combine(root, "content"), "*.xml", SearchOption.AllDirectories)
            .Concat(Directory.GetFiles(Path.Combine(root, "src", "Game"), "*.cs", SearchOption.AllDirectories));
        // Runes join surrogate pairs, so a character beyond 16 bits is looked up as one. Control
        // characters and the byte order mark are never drawn and are skipped; glyph 0 means that
        // the font lacks the character. Comments in the source count as well.
        var missing =
            from file in files
            from rune in File.ReadAllText(file).EnumerateRunes()
            where rune.Value >= ' ' && rune.Value != 0xfeff && font.GlyphOf(rune.Value) == 0
            select $"{Path.GetFileName(file)}: {rune}";
        Assert.Empty(missing.Distinct());
    }

    [Fact]
    public void The_table_of_names_is_whole()
    {
        Assert.InRange(multiLangConst.LangMap_en.Count, 174, int.MaxValue);     // those of ranks, places and modes; mutators bring their own
        Assert.All(ActorManagerRanks(), rank => Assert.Contains(rank, multiLangConst.LangMap_en.Keys));
    }

    /// <summary>
    /// Spaces are part of the key: "列兵3 " is found and "列兵3" is not. An unknown key comes back
    /// unchanged, but a known one may have an empty translation, as " 击杀" does.
    /// </summary>
    [Theory]
    [InlineData("en", "获胜", "Victory")]
    [InlineData("en", " 击杀", "")]
    [InlineData("en", "Victory", "Victory")]
    [InlineData("en", "列兵3 ", "recruit3")]
    [InlineData("en", "列兵3", "列兵3")]
    [InlineData("cn", "获胜", "获胜")]
    public void Names_are_translated_by_their_exact_key(string language, string key, string expected)
    {
        GameManager.gameLanguage = language;
        Assert.Equal(expected, multiLangConst.GetValue(key));
    }

    [Theory]
    [InlineData("en", "第二卷", "Second scroll", "Second scroll")]
    [InlineData("cn", "第二卷", "Second scroll", "第二卷")]
    [InlineData("cn", "", "Second scroll", "Second scroll")]
    public void A_phrase_reads_as_the_chosen_language(string language, string chinese, string english, string expected)
    {
        GameManager.gameLanguage = language;
        Assert.Equal(expected, $"{new Phrase(chinese, english)}");
    }

    [Theory]
    [InlineData("en", "Attack TANK", "SQUAD (2): HOLDING")]
    [InlineData("cn", "进攻 坦克", "小队（2）：HOLDING")]
    public void The_squad_is_led_in_the_players_language(string language, string order, string state)
    {
        GameManager.gameLanguage = language;
        // SquadText is given 3 and prints 2, so one member is left out of the number. The target
        // TANK is translated inside the order, while the state is passed through as it stands.
        Assert.Equal((order, state), (new SquadOrderPoint { targetText = "TANK" }.ToString(), IngameUi.SquadText(3, "HOLDING")));
    }

    [Fact]
    public void The_map_editor_speaks_Chinese()
    {
        GameManager.gameLanguage = "cn";
        // The sentence is translated around the value, and Hill itself stays as it is.
        Assert.Equal("已自动保存为“Hill”", multiLangConst.Fill($"Autosaved as '{"Hill"}'"));
        // Paragraphs are looked up one by one, so the unknown one with the exception stays in
        // English behind the translated first.
        Assert.Equal("打开地图时出错。\r\n\r\nIOException: full", multiLangConst.GetParagraphs("An error occurred while trying to load the map descriptor.\r\n\r\nIOException: full"));
        var titles = Directory.GetFiles(Path.GetDirectoryName(Content.Find("screens/editor/load.xml"))!, "*.xml").SelectMany(file => XElement.Load(file).Descendants().Attributes("initialTitle"));
        Assert.All(titles, title => Assert.Contains(title.Value, multiLangConst.LangMap_cn.Keys));
    }

    [Fact]
    public void Weapons_and_vehicles_have_Chinese_names()
    {
        var folder = Path.GetDirectoryName(Content.Find("prefabs/weapons.xml"))!;
        var weapons = XElement.Load(Path.Combine(folder, "weapons.xml")).Descendants().Where(entry => entry.Attribute("template") is not null);
        var vehicles = from subfolder in new[] { "vehicles", "turrets" }
                       from file in Directory.GetFiles(Path.Combine(folder, subfolder), "*.xml")
                       from part in XElement.Load(file).Elements()
                       where part.Name != "object"
                       select part;
        var names = weapons.Concat(vehicles).Attributes("name").Select(name => name.Value).ToList();
        // Guards the check below, which would also pass on an empty list if the files were laid
        // out differently.
        Assert.Contains("TANK", names);
        Assert.Empty(names.Except(multiLangConst.LangMap_cn.Keys));
    }

    /// <summary>
    /// Reads the ranks from the manager's prefab file, so a rank added there without a translation
    /// is noticed.
    /// </summary>
    private static IEnumerable<string> ActorManagerRanks() =>
        XElement.Load(Content.Find("prefabs/_Managers.xml")!).Descendants("militaryRank").Elements().Select(rank => (string)rank.Attribute("value")!);
}
