namespace Game;

/// <summary>The language of the game's texts.</summary>
public sealed partial class GameManager
{
    /// <summary>The language that the player has chosen: "en" or "cn".</summary>
    public static string gameLanguage = "en";

    /// <summary>Raised with the new language, just before <see cref="gameLanguage"/> changes.</summary>
    public static event Action<string>? onLanguageChanged;

    public static void SetupLanguage(string code)
    {
        onLanguageChanged?.Invoke(code);
        gameLanguage = code;
    }

    /// <summary>Selects the text in the player's language.</summary>
    /// <param name="chinese">Shown while the language is "cn". Packs may leave it out; then their one text serves both.</param>
    internal static string Localized(string chinese, string english) => gameLanguage == "cn" && chinese.Length > 0 ? chinese : english;

    [ResetsStatics]
    private static void ResetLanguage()
    {
        gameLanguage = "en";
        onLanguageChanged = null;
    }
}
