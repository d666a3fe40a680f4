namespace Game;

public sealed partial class GameManager
{
    /// <summary>"en" or "cn".</summary>
    public static string gameLanguage = "en";

    /// <summary>Comes with the new language, just before it holds.</summary>
    public static event Action<string>? onLanguageChanged;

    public static void SetupLanguage(string code)
    {
        onLanguageChanged?.Invoke(code);
        gameLanguage = code;
    }

    /// <param name="chinese">Shown while the language is "cn". Packs may leave it out; then their one text serves both.</param>
    internal static string Localized(string chinese, string english) => gameLanguage == "cn" && chinese.Length > 0 ? chinese : english;

    public static string GetTeamName(int team) =>
        team is not (0 or 1) ? Localized("未知隊伍", "Unknown team") : IsPlayersSide(team) ? Localized("我", "My") : Localized("敌", "Enemy");

    public static string GetRichTextColorTeamName(int team) =>
        ColorScheme.RichTextColorTag(ColorScheme.SignColor(team)) + multiLangConst.GetValue(GetTeamName(team)) + "</color>";

    [ResetsStatics]
    private static void ResetLanguage()
    {
        gameLanguage = "en";
        onLanguageChanged = null;
    }
}
