namespace Game;

/// <summary>A button that chooses a language, and shows whether that language is the current one.</summary>
public sealed class LanguageButton : Component
{
    private static readonly Color chosenColor = new(0.99607843f, 0.3254902f, 0.11764706f);

    public string language = "en";

    protected override void OnCreated()
    {
        Get<Button>()!.Clicked += () => GameManager.SetupLanguage(language);
        GameManager.onLanguageChanged += ShowChosen;
        ShowChosen(GameManager.gameLanguage);
    }

    protected override void OnDestroyed() => GameManager.onLanguageChanged -= ShowChosen;

    private void ShowChosen(string chosen) =>
        GetInChildren<Text>(includeInactive: true)!.Color = chosen == language ? chosenColor : Color.White;
}
