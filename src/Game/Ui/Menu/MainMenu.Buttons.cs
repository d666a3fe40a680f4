/*
 * Routes button presses to page changes, map choices and other menu actions. OnCreated runs the
 * binding once, before the first page is shown; afterwards the handlers act through the methods of
 * the other parts of MainMenu.
 */
namespace Game;

public sealed partial class MainMenu
{
    /// <summary>Connects the menu's buttons, found by their names, with what they do. The larger pages connect their own buttons.</summary>
    private void BindButtons()
    {
        // Keys must equal the object names exactly, including case; buttons that share a name
        // share the action.
        var calls = new Dictionary<string, Action>
        {
            ["PlayButton"] = () => OpenPageIndex(PAGE_PLAY),
            ["MapEditorButton"] = StartMapEditor,
            ["ModsButton"] = () => OpenPageIndex(PAGE_MODS),
            ["FeaturedButton"] = () => OpenPageIndex(PAGE_FEATURED_MODS),
            ["RoadmapButton"] = () => OpenPageIndex(PAGE_ROADMAP),
            ["CoastButton"] = () => OpenPlay(map: 0),
            ["ValleyButton"] = () => OpenPlay(map: 1),
            ["UnknownButton"] = ClickCanNotEnter,
            ["NoticeButton"] = () => ChangeNotice(true),
            ["CloseNoticeButton"] = () => ChangeNotice(false),
            ["OptionsButton"] = () => OpenPageIndex(PAGE_OPTIONS),
            ["QuitButton"] = Shutdown,
            ["BackButton"] = GoBack,
            ["StartButton"] = StartAndCancel,
            ["LoadoutButton"] = () => LoadoutUi.Show(tactics: false),
            ["InstantActionButton"] = () => OpenPageIndex(PAGE_INSTANT_ACTION),
            ["CampaignButton"] = () => OpenPageIndex(PAGE_CAMPAIGN),
        };
        // Pages that are switched off hold buttons too, hence the inactive ones.
        foreach (var button in Object.GetAllInChildren<Button>(includeInactive: true))
        {
            // BindCard ignores names without "Map " and numbers cards as they are found: the third
            // gets 2, whatever its name says.
            if (calls.TryGetValue(button.Name, out var call))
                button.Clicked += call;
            else
                BindCard(button);
            // Only a workshop could recommend mods.
            if (button.Name == "FeaturedButton")
                button.Object.SetActive(GameManager.IsConnectedToSteam());
        }
    }

    private void OpenPlay(int map)
    {
        // Choose first: opening the page selects the map again from InstantActionMaps.
        ChooseMap(map);
        OpenPageIndex(PAGE_PLAY);
    }
}
