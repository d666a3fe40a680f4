namespace Game;

/// <summary>Translates the names of settings, choices and things into the player's language.</summary>
internal static class EditorWords
{
    /// <summary>The name of a setting. "Owner [2]" stands for the setting "Owner" of two things; the number stays as it is.</summary>
    public static string Setting(string name) =>
        name.LastIndexOf(" [", StringComparison.Ordinal) is var count and > 0 ? multiLangConst.GetValue(name[..count]) + name[count..] : multiLangConst.GetValue(name);

    /// <summary>The name of one constant of an enumeration.</summary>
    public static string Choice(string constant) => GameManager.Localized(multiLangConst.GetValue(PropertyBinding.TitleCase(constant)), constant);

    /// <summary>The name of a thing, from the name of its template.</summary>
    public static string Thing(string name) => GameManager.Localized(multiLangConst.GetValue(name.Replace('-', ' ')), name);
}
