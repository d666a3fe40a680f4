namespace Game;

public sealed partial class MainMenu
{
    /// <summary>Buttons are found by name; one without an entry here belongs to a page that does not exist yet and stays disabled.</summary>
    private void BindButtons()
    {
        var calls = new Dictionary<string, Action>
        {
            ["PlayButton"] = () => OpenPageIndex(PAGE_PLAY),
            ["OptionsButton"] = () => OpenPageIndex(PAGE_OPTIONS),
            ["QuitButton"] = Shutdown,
            ["BackButton"] = GoBack,
            ["StartButton"] = StartAndCancel,
        };
        foreach (var button in Object.GetAllInChildren<Button>(includeInactive: true))
            if (calls.TryGetValue(button.Name, out var call))
                button.Clicked += call;
            else if (!BindCard(button) && !button.Get<LanguageButton>())
                button.Interactable = false;
    }
}
