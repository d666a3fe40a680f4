namespace Game;

/// <summary>Names of settings, choices and things, in the player's language.</summary>
internal static class EditorWords
{
    /// <summary>"Owner [2]" is a setting that two things have.</summary>
    public static string Setting(string name) =>
        name.LastIndexOf(" [", StringComparison.Ordinal) is var count and > 0 ? multiLangConst.GetValue(name[..count]) + name[count..] : multiLangConst.GetValue(name);

    /// <summary>One constant of an enumeration.</summary>
    public static string Choice(string constant) => GameManager.Localized(multiLangConst.GetValue(PropertyBinding.TitleCase(constant)), constant);

    /// <summary>A thing by the name of its template.</summary>
    public static string Thing(string name) => GameManager.Localized(multiLangConst.GetValue(name.Replace('-', ' ')), name);
}
