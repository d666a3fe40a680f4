using System.Xml.Linq;

namespace Game;

/// <summary>Names and texts that come in Chinese, in English for those who chose it.</summary>
public static class multiLangConst
{
    private static Dictionary<string, string>? table;

    /// <summary>Chinese keys with their English texts. Blanks at the end of a key are part of it.</summary>
    public static IReadOnlyDictionary<string, string> LangMap_en => table ??= Read();

    public static string GetValue(string key) =>
        GameManager.gameLanguage == "en" && LangMap_en.TryGetValue(key, out var text) ? text : key;

    private static Dictionary<string, string> Read()
    {
        var texts = new Dictionary<string, string>(StringComparer.Ordinal);
        if (Content.Find("text/english.xml") is not { } file)
        {
            Log.Error("text/english.xml is missing: names stay Chinese");
            return texts;
        }
        foreach (var text in XElement.Load(file).Elements("text"))
            texts.Add((string)text.Attribute("key")!, (string)text.Attribute("value")!);
        return texts;
    }

    [ResetsStatics]
    private static void Reset() => table = null;
}
