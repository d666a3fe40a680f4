namespace Game;

/// <summary>Keeps the options of a dropdown on the same object in the player's language.</summary>
public sealed class DropdownTexts : Component
{
    public List<string> cn = [], en = [];

    protected override void OnCreated()
    {
        GameManager.onLanguageChanged += Fill;
        Fill(GameManager.gameLanguage);
    }

    protected override void OnDestroyed() => GameManager.onLanguageChanged -= Fill;

    private void Fill(string language)
    {
        var dropdown = Get<Dropdown>()!;
        dropdown.Options = [.. language == "cn" ? cn : en];
        dropdown.RefreshShownValue();
    }
}
