/*
 * Finds its way through the main menu by the texts on it, and checks pages, layout, languages and
 * the battle that is started. The constructor loads the menu after the base class has set up a
 * fresh game, so each test begins on the front page. Most steps go through clicks and keys, while
 * some set the state directly to reach a case sooner.
 */
namespace Game.Tests;

public class MainMenuTests : GameScreen
{
    public MainMenuTests() => Open("Menu");

    [Fact]
    public void Pages_open_and_lead_back()
    {
        Assert.Equal(MainMenu.PAGE_MENU, MainMenu.instance!.Page);
        Click("Play");
        Assert.True(Shows("recruit1") && Shows("Thunder Attack") && !Shows("Quit"));
        Click("Map 1");
        Assert.True(Shows("Rush to the high post"));
        // One Escape leads from the chosen map straight back to the front page. On the front page
        // itself it leads to the title, which the next key leaves again.
        Press(KeyCode.Escape);
        Assert.True(Shows("Quit") && !Shows("Start battle"));
        Click("NoticeButton");
        Press(KeyCode.Escape);
        Assert.True(Shows("Quit") && !Shows("All right"));
        Press(KeyCode.Escape);
        Assert.True(Shows("Press any key"));
        Press(KeyCode.Space);
        Assert.True(Shows("Quit"));
    }

    [Theory]
    [InlineData(MainMenu.PAGE_WEAPON_SWITCH)]
    [InlineData(MainMenu.PAGE_MUTATORS)]
    public void A_page_fits_a_window_that_becomes_smaller(int page)
    {
        Window.Pretend(2560, 1080);
        Frames(3);
        MainMenu.instance!.OpenPageIndex(page);
        Frames(3);
        Window.Pretend(1280, 720);
        Frames(3);
        // The page that went through the change of size is printed first. The menu is then loaded
        // anew in the small window as the measure, so a size left over from the wide window would
        // show as a difference.
        var kept = ScreenText.Print();
        Open("Menu");
        MainMenu.instance!.OpenPageIndex(page);
        Frames(3);
        Assert.Equal(ScreenText.Print(), kept);
    }

    [Fact]
    public void Nothing_opens_before_the_content_is_there()
    {
        // Puts the menu back into the state of loading, in which neither a click nor Escape may
        // change the page.
        ModManager.instance.contentHasFinishedLoading = false;
        Click("Play");
        Press(KeyCode.Escape);
        Assert.Equal(MainMenu.PAGE_MENU, MainMenu.instance!.Page);
    }

    [Fact]
    public void The_sides_have_their_usual_colours_whatever_a_battle_gave_them()
    {
        GameManager.SetTeamColors(Color.White, Color.Black);
        Open("Menu");
        Assert.Equal((ColorScheme.Blue, ColorScheme.Red), (ColorScheme.TeamColor(0), ColorScheme.TeamColor(1)));
    }

    [Fact]
    public void Every_door_leads_somewhere() => Assert.DoesNotContain("[Button disabled]", ScreenText.Print());

    [Fact]
    public void All_texts_change_with_the_language()
    {
        Click("中文");
        Assert.True(Shows("开始游戏") && Shows("托尔瓦诺") && !Shows("Play"));
        // Widgets are found by the text they show, so the button now answers to its new name.
        Click("开始游戏");
        Assert.True(Shows("列兵1") && Shows("雷霆出击"));
        Click("English");
        Assert.True(Shows("Start battle") && Shows("recruit1") && Shows("Thunder Attack") && !Shows("列兵1") && !Shows("雷霆出击"));
        Click("Custom battle");
        Click("weaponsButton");
        Click("中文");
        Assert.True(Shows("突击") && !Shows("Assault"));
        Press(KeyCode.Escape);
        Click("vehiclesButton");
        Click("English");
        Assert.True(Shows("ORIGINAL") && !Shows("原版"));
    }

    [Fact]
    public void The_battle_starts_on_the_chosen_map()
    {
        Click("Play");
        Click("Map 1");
        Click("Start battle");
        Assert.Equal(("Sence_TPY", 2), (GameManager.instance.lastMapEntry!.sceneName, Preferences.Get("ChoseDiTu", 0)));
        Assert.False(GameManager.IsInMainMenu());
    }

    [Fact]
    public void A_map_that_only_custom_battles_have_leaves_the_first_one_chosen()
    {
        // The choice is made on the list for custom battles, past the page that "Play" opens,
        // which must not take it over.
        InstantActionMaps.instance!.SelectMap(3);
        Click("Play");
        Click("Start battle");
        Assert.Equal("Sence_00", GameManager.instance.lastMapEntry!.sceneName);
        Assert.Null(GameManager.instance.lastMapEntry.mission);
    }
}
