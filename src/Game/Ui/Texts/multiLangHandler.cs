namespace Game;

/// <summary>Keeps the text widget beside it in the player's language.</summary>
public sealed class multiLangHandler : Component
{
    public string cn = "", en = "";

    protected override void OnCreated()
    {
        GameManager.onLanguageChanged += onLanguageChanged;
        onLanguageChanged(GameManager.gameLanguage);
    }

    protected override void OnDestroyed() => GameManager.onLanguageChanged -= onLanguageChanged;

    /// <summary>Shows the text in another language. The language is passed as a value, because the setting itself still holds the old one.</summary>
    public void onLanguageChanged(string languageType)
    {
        var text = Get<Text>();
        if (text)
            text.Value = languageType == "cn" ? cn : en;
    }
}
