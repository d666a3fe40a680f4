using System.Xml.Linq;

namespace Game;

/// <summary>Names and texts that come in one language, in the other one for those who chose it.</summary>
public static class multiLangConst
{
    private const string paragraph = "\r\n\r\n";

    private static Dictionary<string, string>? english, chinese;

    /// <summary>Chinese keys with their English texts. Blanks at the end of a key are part of it.</summary>
    public static IReadOnlyDictionary<string, string> LangMap_en => english ??= Read("text/english.xml");

    /// <summary>English keys with their Chinese texts: what the map editor says.</summary>
    public static IReadOnlyDictionary<string, string> LangMap_cn => chinese ??= Read("text/chinese.xml");

    public static string GetValue(string key) => (GameManager.gameLanguage == "en" ? LangMap_en : LangMap_cn).TryGetValue(key, out var text) ? text : key;

    /// <summary>A text with names or numbers in it; its key has {0} in their place.</summary>
    public static string Fill(FormattableString text) => string.Format(GetValue(text.Format), text.GetArguments());

    /// <summary>Each paragraph by itself: some say what went wrong in words that nobody knew before.</summary>
    public static string GetParagraphs(string text) => string.Join(paragraph, text.Split(paragraph).Select(GetValue));

    private static Dictionary<string, string> Read(string path)
    {
        var texts = new Dictionary<string, string>(StringComparer.Ordinal);
        if (Content.Find(path) is not { } file)
        {
            Log.Error($"{path} is missing: its texts stay in their own language");
            return texts;
        }
        foreach (var text in XElement.Load(file).Elements("text"))
            texts.Add((string)text.Attribute("key")!, (string)text.Attribute("value")!);
        return texts;
    }

    [ResetsStatics]
    private static void Reset() => english = chinese = null;
}
