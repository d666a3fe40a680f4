namespace Game;

/// <summary>Translates the names of settings, choices and objects in the map editor into the player's language.</summary>
internal static class EditorWords
{
    /// <summary>
    /// Translates the name of a setting. In "Owner [2]", which stands for the setting "Owner" of two objects, the number stays as it is.
    /// </summary>
    public static string Setting(string name) =>
        name.LastIndexOf(" [", StringComparison.Ordinal) is var count and > 0 ? multiLangConst.GetValue(name[..count]) + name[count..] : multiLangConst.GetValue(name);

    /// <summary>Translates the name of a choice, given as a constant of an enumeration.</summary>
    public static string Choice(string constant) => GameManager.Localized(multiLangConst.GetValue(PropertyBinding.TitleCase(constant)), constant);

    /// <summary>Translates the name of an object, given as the name of its template.</summary>
    public static string Thing(string name) => GameManager.Localized(multiLangConst.GetValue(name.Replace('-', ' ')), name);
}
