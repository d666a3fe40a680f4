using System.Xml;
using System.Xml.Linq;

namespace Game;

/// <summary>Translates names and texts that come in one language, for players who chose the other of the two languages.</summary>
public static class multiLangConst
{
    private const string ENGLISH_FILE = "text/english.xml", CHINESE_FILE = "text/chinese.xml";
    private const string PARAGRAPH = "\r\n\r\n";

    private static Dictionary<string, string>? english, chinese;

    /// <summary>Chinese keys with their English texts. Blanks at the end of a key are part of it.</summary>
    public static IReadOnlyDictionary<string, string> LangMap_en => english ??= Read(ENGLISH_FILE);

    /// <summary>English keys with their Chinese texts: what the map editor says.</summary>
    public static IReadOnlyDictionary<string, string> LangMap_cn => chinese ??= Read(CHINESE_FILE);

    public static string GetValue(string key) => (GameManager.gameLanguage == "en" ? LangMap_en : LangMap_cn).TryGetValue(key, out var text) ? text : key;

    /// <summary>Translates a text with names or numbers in it. Its key has {0}, {1} and so on in their place.</summary>
    public static string Fill(FormattableString text) => string.Format(GetValue(text.Format), text.GetArguments());

    /// <summary>Translates each paragraph by itself. What the system says of an error has no translation, and stays as it is.</summary>
    public static string GetParagraphs(string text) => string.Join(PARAGRAPH, text.Split(PARAGRAPH).Select(GetValue));

    /// <summary>Takes in a content pack's translations of the names that it brings. It cannot change those of the game.</summary>
    public static void Learn(ContentPack pack)
    {
        Add(ENGLISH_FILE, english ??= Read(ENGLISH_FILE));
        Add(CHINESE_FILE, chinese ??= Read(CHINESE_FILE));

        void Add(string file, Dictionary<string, string> table)
        {
            foreach (var text in pack.ReadList(file, "text", "key", "value"))
                table.TryAdd(text.Attribute("key")!.Value, text.Attribute("value")!.Value);
        }
    }

    public static void ForgetPacks() => Reset();

    private static Dictionary<string, string> Read(string path)
    {
        if (Content.Find(path) is { } file)
            return TextsOf(file).ToDictionary(StringComparer.Ordinal);
        Log.Error($"{path} is missing: its texts stay in their own language");
        return [];
    }

    private static IEnumerable<(string Key, string Text)> TextsOf(string file)
    {
        using var xml = XmlReader.Create(file);
        return [.. XElement.Load(xml).Elements("text").Select(text => ((string?)text.Attribute("key") ?? "", (string?)text.Attribute("value") ?? ""))];
    }

    [ResetsStatics]
    private static void Reset() => english = chinese = null;
}
