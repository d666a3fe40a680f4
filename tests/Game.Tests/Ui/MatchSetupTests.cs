/*
 * Drives the custom battle page through its controls and checks that the match gets what the page
 * shows, and that the page shows the player's choices again later. A test goes through OpenPage,
 * sets controls with Click, Choose and Write or directly on the page, starts the match, and
 * compares the parameters and the map entry held by the game manager. A second OpenPage opens the
 * menu again, so it shows which choices outlive a visit. Further tests cover the map list, the
 * team preview, clothes and weapons.
 */
using System.Text.RegularExpressions;

namespace Game.Tests;

public class MatchSetupTests : GameScreen
{
    /// <summary>
    /// Looked up at each use, since opening the menu again may bring a new page, and a kept
    /// reference would point to the old one.
    /// </summary>
    private static InstantActionMaps Page => InstantActionMaps.instance!;
    private static GameModeParameters Match => GameManager.GameParameters();

    [Fact]
    public void The_match_is_played_as_the_page_shows_it()
    {
        OpenPage();
        Click("Pine woods");
        Write("botNumberField", "24");
        Write("respawnTimeField", "5");
        Click("gameLengthDropdown/Choice");
        Click("Long");
        Click("teamDropdown/Choice");
        Click("Red");
        Click("nightToggle/Switch");
        Click("reverseToggle/Switch");
        // This switch is on by default, so the click takes the weapons away; the one for blood is
        // left alone and must stay off.
        Click("playerHasAllWeaponsToggle/Switch");
        Page.balanceSlider!.Value = 0.25f;
        Click("startMatchButton");
        Assert.Equal("Sence_TPY", GameManager.instance.lastMapEntry!.sceneName);
        Assert.Equal((24, true, 5, 2, 1, 0.25f), (Match.actorCount, Match.hasExplicitActorCount, Match.respawnTime, Match.gameLength, Match.playerTeam, Match.balance));
        Assert.Equal((true, true, false, false), (Match.nightMode, Match.reverseMode, Match.playerHasAllWeapons, Match.bloodExplosions));
        Assert.Equal([5, 2], Match.conquestBattalions);
        Assert.True(Match.gameModePrefab);
    }

    /// <summary>
    /// An empty text, zero and a negative number fall back to the default for the quality level,
    /// while too large a number is cut to 999.
    /// </summary>
    [Theory]
    [InlineData("", 20)]
    [InlineData("0", 20)]
    [InlineData("-5", 20)]
    [InlineData("99999", 999)]
    public void A_number_that_makes_no_sense_does_not_reach_the_match(string typed, int soldiers)
    {
        // The default depends on the quality level, 20 soldiers at level 0 and 30 at level 1, so
        // the level is fixed before the page opens.
        Preferences.Set("QualityLv", 0);
        OpenPage();
        Write("botNumberField", typed);
        Click("startMatchButton");
        Assert.Equal(soldiers, Match.actorCount);
    }

    [Theory]
    [InlineData("Option 0", true, true)]
    [InlineData("Option 2", false, true)]
    [InlineData("Option 5", false, false)]
    public void What_the_mode_ignores_cannot_be_set(string mode, bool respawn, bool side)
    {
        OpenPage();
        Click("gameModeDropdown/Choice");
        Click(mode);
        Assert.Equal((respawn, side), (Page.respawnTimeField!.IsInteractable(), Page.teamDropdown!.IsInteractable()));
        // Mission is an entry of the map list. Picking it locks the number of soldiers whichever
        // mode was chosen before, but leaves the switches for weapons and blood open.
        Click("Mission");
        Assert.Equal((false, true, true), (Page.botNumberField!.IsInteractable(), Page.playerHasAllWeaponsToggle!.IsInteractable(), Page.bloodExplosionsToggle!.IsInteractable()));
    }

    [Fact]
    public void Escape_closes_a_list_before_it_leaves_the_page()
    {
        OpenPage();
        Click("gameModeDropdown/Choice");
        Press(KeyCode.Escape);
        Assert.True(Shows("Custom battle") && !Shows("gameModeDropdown list") && Page.Object.IsActive);
        Press(KeyCode.Escape);
        Assert.False(Page.Object.IsActive);
    }

    /// <summary>
    /// At 0.25 the 6 of 24 on the red side include the player. At the far end his side would have
    /// nobody, yet he stands there himself, so it shows 1 beside the full 24. Who only watches adds
    /// nobody.
    /// </summary>
    [Theory]
    [InlineData("Blue", 1, "1 : 24")]
    [InlineData("Red", 0, "24 : 1")]
    [InlineData("Red", 0.25f, "18 : 6")]
    [InlineData("Nobody: I watch", 1, "0 : 24")]
    public void The_player_counts_among_the_soldiers_of_his_side(string side, float balance, string shown)
    {
        OpenPage();
        Write("botNumberField", "24");
        Click("teamDropdown/Choice");
        Click(side);
        Page.balanceSlider!.Value = balance;
        Assert.Equal(shown, Regex.Replace(Page.balanceText!.Value, "<.*?>", ""));
    }

    /// <summary>There the balance says how many go with him.</summary>
    [Theory]
    [InlineData(0, 7)]
    [InlineData(0.5f, 4)]
    [InlineData(1, 1)]
    public void The_player_chooses_his_squad_for_a_mission(float balance, int squad)
    {
        OpenPage();
        Page.gameModeDropdown!.Value = Array.IndexOf(Page.gameModes, GameModeType.SpecOps);
        // The squad shrinks evenly from 7 to 1 as the slider rises: 7 - 6 * 0.5 = 4.
        Page.balanceSlider!.Value = balance;
        Assert.True(Page.balanceSlider.IsInteractable() && Shows($"Squad of {squad}"));
    }

    /// <summary>Otherwise the second match would be played like the first, whatever the player chose.</summary>
    [Fact]
    public void After_a_match_its_settings_are_shown_once_and_new_choices_win()
    {
        OpenPage();
        Click("Pine woods");
        Write("botNumberField", "24");
        Click("nightToggle/Switch");
        Page.balanceSlider!.Value = 0.75f;
        Click("startMatchButton");

        OpenPage();
        Assert.True(Shows("Rush to the high post") && Shows("24") && Page.nightToggle!.IsOn);
        Assert.Equal(0.75f, Page.balanceSlider!.Value);
        Assert.Equal(Page.gameModes.Length, Page.gameModeDropdown!.Options.Count);
        Click("Coast");
        Write("botNumberField", "12");
        // The switch came back on from the first match, so this click turns the night off.
        Click("nightToggle/Switch");
        Click("startMatchButton");
        Assert.Equal(("Sence_00", 12, false), (GameManager.instance.lastMapEntry!.sceneName, Match.actorCount, Match.nightMode));
    }

    /// <summary>Missions and haunted nights have their own hour and side.</summary>
    [Theory]
    [InlineData("HAUNTED NIGHT", "Coast", false)]
    [InlineData("HAUNTED NIGHT", "Coast", true)]
    [InlineData("SKIRMISH", "No answer", false)]
    [InlineData("SKIRMISH", "No answer", true)]
    public void What_a_match_decides_by_itself_leaves_the_page_as_it_was(string mode, string map, bool atNight)
    {
        OpenPage();
        Choose("teamDropdown", "Red");
        Choose("gameModeDropdown", mode);
        Page.nightToggle!.IsOn = atNight;
        Click(map);
        Click("startMatchButton");
        // The haunted night on Coast is dark and the skirmish on the other map is not, whatever
        // the switch said.
        Assert.Equal(map == "Coast", Match.nightMode);
        // Overwrites the side in the match parameters, as a match with a side of its own does; the
        // page must still show Red, value 1, when it opens again.
        Match.playerTeam = 0;
        OpenPage();
        Assert.Equal((atNight, 1, mode + (atNight ? ", at night" : "")), (Page.nightToggle!.IsOn, Page.teamDropdown!.Value, Page.Rules));
    }

    /// <summary>So a weak machine gets its relief, and a player who knows what he wants keeps it.</summary>
    [Theory]
    [InlineData(null, "20")]
    [InlineData("", "20")]
    [InlineData("24", "24")]
    public void A_number_that_nobody_typed_follows_the_quality(string? typed, string expected)
    {
        Preferences.Set("QualityLv", 1);
        OpenPage();
        InstantActionMaps.SelectedCustomMapEntry(new() { name = "own", sceneName = "/maps/own.tvmp", isCustomMap = true, suggestedBots = 33 });
        // Null leaves the field untouched, while an empty text clears and confirms it. Both must
        // count as not typed, so that the 33 suggested by the map goes into the match.
        if (typed is not null)
            Write("botNumberField", typed);
        Click("startMatchButton");
        Assert.Equal((typed is "24" ? 24 : 33, true), (Match.actorCount, Match.hasExplicitActorCount));
        OpenPage();
        Click("Coast");
        Click("startMatchButton");
        // The suggestion belonged to the other map, so on Coast only the typed 24 still counts as
        // an explicit number.
        Assert.Equal(typed is "24", Match.hasExplicitActorCount);
        Options.dropdowns[OptionDropdown.Id.Quality] = 0;
        OpenPage();
        Assert.Equal(expected, Page.botNumberField!.Value);
    }

    [Theory]
    [InlineData(null, 30)]
    [InlineData("24", 24)]
    public void Escape_takes_a_typed_number_back(string? before, int soldiers)
    {
        Preferences.Set("QualityLv", 1);
        OpenPage();
        if (before is not null)
            Write("botNumberField", before);
        // A number and an empty text are both given up with Escape. The match must get the 24 from
        // before or, if there was none, the 30 of quality level 1, not marked as explicit.
        foreach (var typed in new[] { "7", "" })
            Write("botNumberField", typed, KeyCode.Escape);
        Click("startMatchButton");
        Assert.Equal((soldiers, before is not null), (Match.actorCount, Match.hasExplicitActorCount));
    }

    /// <summary>There a map is tried by usual rules.</summary>
    [Fact]
    public void Who_comes_from_the_map_editor_finds_his_own_rules_again()
    {
        OpenPage();
        Choose("gameLengthDropdown", "Long");
        string[] switches = ["reverseToggle/Switch", "configFlagsToggle/Switch", "playerHasAllWeaponsToggle/Switch", "bloodExplosionsToggle/Switch"];
        // Each switch is flipped from its default: three go on, and the one for all weapons goes
        // off.
        Array.ForEach(switches, Click);
        Click("startMatchButton");
        // Going to the editor puts usual rules into the match parameters, such as length 1. The
        // page must keep the player's choices apart from them and show Long, value 2, again.
        SceneConstructor.GotoLoadingScreen("/maps/Mill.tvmp", SceneConstructor.Mode.Edit, nightMode: true);
        Assert.Equal((1, false, false), (Match.gameLength, Match.reverseMode, Match.bloodExplosions));
        OpenPage();
        Assert.Equal((2, true, true, false, true), (Page.gameLengthDropdown!.Value, Page.reverseToggle!.IsOn, Page.configFlagsToggle!.IsOn, Page.GivesAllWeapons, Page.bloodExplosionsToggle!.IsOn));
    }

    /// <summary>A look at the campaign or at the map editor, and back.</summary>
    [Theory]
    [InlineData("CommandRoom")]
    [InlineData("MapEditor/Scenes/MapEditor-generator")]
    public void What_was_chosen_stays_also_when_no_battle_begins(string elsewhere)
    {
        OpenPage();
        Click("Pine woods");
        Write("botNumberField", "24");
        Choose("teamDropdown", "Red");
        Click("nightToggle/Switch");
        // No match was started, so the choices must be kept by the time the page goes away and not
        // only by the start button.
        Open(elsewhere);
        OpenPage();
        Assert.True(Shows("Rush to the high post") && Page.nightToggle!.IsOn);
        Assert.Equal(1, Page.teamDropdown!.Value);
        Click("startMatchButton");
        Assert.Equal(("Sence_TPY", 24, true), (GameManager.instance.lastMapEntry!.sceneName, Match.actorCount, Match.hasExplicitActorCount));
    }

    [Fact]
    public void A_map_of_the_players_own_takes_one_place_and_is_played()
    {
        OpenPage();
        // The second map takes the place of the first at the end of the list, so the list does not
        // grow with each map that is looked at.
        foreach (var name in new[] { "first", "second" })
            InstantActionMaps.SelectedCustomMapEntry(new() { name = name, sceneName = $"/maps/{name}.tvmp", isCustomMap = true, suggestedBots = 33 });
        Assert.Equal("second", Page.mapDropdown!.Options[^1]);
        Assert.DoesNotContain("first", Page.mapDropdown.Options);
        Assert.True(Shows("33"));
        Page.StartGame(0);
        Assert.Equal("/maps/second.tvmp", GameManager.instance.lastMapEntry!.sceneName);

        OpenPage();
        var last = Page.entries.Count - 1;
        // sTeam holds a place in the list of maps; the map just played is the last entry.
        Assert.Equal(last, Page.sTeam);
        // A map that was played outlives the change of content: the number of entries and the
        // chosen place stay the same.
        ModManager.instance.ContentChanged();
        Frames(2);
        Assert.Equal((last + 1, last), (Page.entries.Count, Page.sTeam));
    }

    /// <summary>It was only looked at, so the list that mods have changed does not have it any more.</summary>
    [Theory]
    [InlineData(null, 0)]
    [InlineData("Pine woods", 1)]
    [InlineData("Mission", 3)]
    public void In_place_of_a_dropped_map_comes_the_last_one_that_was_played(string? played, int place)
    {
        OpenPage();
        if (played is not null)
        {
            Click(played);
            Click("startMatchButton");
            OpenPage();
        }
        // This map is picked but not started, so the change of content drops it and the choice
        // falls back: to place 0 with no match before, 1 after Pine woods, 3 after Mission.
        InstantActionMaps.SelectedCustomMapEntry(new() { name = "own", sceneName = "/maps/own.tvmp", isCustomMap = true });
        ModManager.instance.ContentChanged();
        Frames(2);
        Assert.Equal(place, Page.sTeam);
    }

    [Theory]
    [InlineData(SceneConstructor.Mode.Edit)]
    [InlineData(SceneConstructor.Mode.PlayTest)]
    public void A_map_that_was_edited_is_ready_for_a_battle(SceneConstructor.Mode before)
    {
        // The entry still carries the mode in which the map was last opened. The page must list it
        // by its file name, and the start must switch it to Play.
        GameManager.instance.lastMapEntry = SceneConstructor.InstantActionMapsEntry("/maps/Mill.tvmp", before);
        OpenPage();
        Assert.Equal("Mill", Page.mapDropdown!.Options[Page.sTeam]);
        Page.StartGame(0);
        Assert.Equal(("/maps/Mill.tvmp", SceneConstructor.Mode.Play), (GameManager.instance.lastMapEntry!.sceneName, GameManager.instance.lastMapEntry.mapEditorMode));
    }

    /// <summary>
    /// Values close to the middle snap to 0.5: 0.47 does, 0.45 does not. The counts fit each side's
    /// share of six rounded up: 0.45 gives 3.3 and 2.7, which become 4 and 3.
    /// </summary>
    [Theory]
    [InlineData(0.47f, 0.5f, 3, 3)]
    [InlineData(0.45f, 0.45f, 4, 3)]
    [InlineData(0.25f, 0.25f, 5, 2)]
    [InlineData(0, 0, 6, 0)]
    [InlineData(1, 1, 0, 6)]
    public void Balance_snaps_to_even_and_becomes_battalions(float set, float shown, int blue, int red)
    {
        OpenPage();
        Page.balanceSlider!.Value = set;
        Assert.Equal(shown, Page.balanceSlider.Value);
        InstantActionMaps.BalanceToBattalionCount(shown, out var blueCount, out var redCount);
        Assert.Equal((blue, red), (blueCount, redCount));
    }

    [Fact]
    public void The_preview_shows_what_the_teams_may_use()
    {
        var blue = GameManager.instance.teamInfo.team[0];
        OpenPage();
        var hands = GamePreview.instance!.team[0].weaponParents;
        Assert.All(hands, hand => Assert.NotEmpty(hand.Object.GetAllInChildren<Renderer>()));
        // The hands hold models only; a Weapon component, even on an inactive object, would fail
        // here.
        Assert.All(hands, hand => Assert.Empty(hand.Object.GetAllInChildren<Weapon>(includeInactive: true)));
        GameManager.instance.teamInfo.team[0].availableWeapons.Clear();
        GamePreview.UpdatePreview();
        Assert.All(hands, hand => Assert.Empty(hand.Children));
        Page.balanceSlider!.Value = 1;
        Assert.All(hands, hand => Assert.False(hand.Object.ActiveSelf));
    }

    [Fact]
    public void The_preview_forgets_the_weapons_that_it_has_put_away()
    {
        Open("Menu");
        var known = new HashSet<EngineObject>();
        // Fills the set with what exists before the updates, so that the second search gives only
        // what was added since and left behind.
        Leftovers.Find(known);
        for (var time = 0; time < 2; time++)
        {
            GamePreview.UpdatePreview();
            Frames(3);
        }
        var left = Leftovers.Find(known);
        Assert.True(left.Count == 0, string.Join("\n", left));
    }

    [Fact]
    public void Clothes_of_a_pack_are_offered_and_taken_off_again()
    {
        var desert = new ActorSkin { name = "Desert", characterSkin = new(new Mesh(), []) };
        Frames(1);
        ModManager.instance.actorSkins.Add(desert);
        OpenPage();
        var body = GamePreview.instance!.team[1].actors[0].Object.GetInChildren<SkinnedRenderer>()!;
        var usual = body.Mesh;
        Click("redSkinDropdown/Choice");
        Click("Desert");
        Assert.Equal((desert, null), (GameManager.instance.teamInfo.team[1].skin, GameManager.instance.teamInfo.team[0].skin));
        Assert.Same(desert.characterSkin.mesh, body.Mesh);
        Click("redSkinDropdown/Choice");
        Click("Default");
        Assert.Null(GameManager.instance.teamInfo.team[1].skin);
        Assert.Same(usual, body.Mesh);
    }

    [Fact]
    public void A_portrait_leaves_the_scene_as_it_was()
    {
        OpenPage();
        var (lights, ambient) = (Light.All.Count, RenderSettings.AmbientIntensity);
        RuntimePortraitGenerator.ApplyOffset(Vector3.UnitY, Quaternion.Identity);
        Assert.Equal(512, RuntimePortraitGenerator.RenderTeamPortrait(1).Width);
        Assert.Equal((lights, ambient), (Light.All.Count, RenderSettings.AmbientIntensity));
        Assert.False(RuntimePortraitGenerator.instance!.rootObject!.IsActive);
    }

    [Fact]
    public void Weapons_are_given_and_taken()
    {
        OpenPage();
        Click("weaponsButton");
        var teams = GameManager.instance.teamInfo.team;
        var rifle = WeaponManager.GetWeaponEntryByName("KR-30 RIFLE")!;
        // With both sides shown, one click takes the rifle from both; with Red only, the next
        // click gives it back to red alone.
        Click("KR-30 RIFLE");
        Assert.False(teams[0].IsWeaponEntryAvailable(rifle) || teams[1].IsWeaponEntryAvailable(rifle));
        Click("teamDropdown");
        Click("Red only");
        Click("KR-30 RIFLE");
        Assert.True(!teams[0].IsWeaponEntryAvailable(rifle) && teams[1].IsWeaponEntryAvailable(rifle));
        Press(KeyCode.Escape);
        Assert.Equal(MainMenu.PAGE_INSTANT_ACTION, MainMenu.instance!.Page);
        // What the computer's soldiers may carry has to follow the choice once the page is left.
        Assert.True(!WeaponManager.CanBeUsedByAi(rifle, 0) && WeaponManager.CanBeUsedByAi(rifle, 1));

        Click("weaponsButton");
        Click("toggleAllButton");
        Assert.DoesNotContain(teams[0].availableWeapons, weapon => weapon.tags.Length > 0);
        Click("toggleAllButton");
        Assert.Contains(rifle, teams[0].availableWeapons);

        // One side after the other: the button goes by what is shown.
        for (var side = 0; side < 2; side++)
        {
            Click("teamDropdown");
            Click(side == 0 ? "Blue only" : "Red only");
            // Blue is cleared in the first round while red is still full. A button that merely
            // alternated would fill red in the second round, where it has to clear it.
            Click("toggleAllButton");
            Assert.DoesNotContain(teams[side].availableWeapons, weapon => weapon.tags.Length > 0);
        }
    }

    /// <summary>
    /// Starts from the menu each time, so it also serves for coming back after a match or from
    /// another scene.
    /// </summary>
    private static void OpenPage()
    {
        Open("Menu");
        Click("Play");
        Click("Custom battle");
    }

    private static void Choose(string list, string option)
    {
        Click(list + "/Choice");
        Click(option);
    }

    /// <summary>
    /// Delete goes first so that the text replaces the old content, and an empty text leaves the
    /// field empty. The two frames let the pushed events arrive before the end key, which is Return
    /// to accept or Escape to give up.
    /// </summary>
    private static void Write(string field, string text, KeyCode end = KeyCode.Return)
    {
        Click(field + "/Field");
        Input.Push(InputEvent.Down(KeyCode.Delete));
        Input.Push(InputEvent.Up(KeyCode.Delete));
        Input.Push(InputEvent.Type(text));
        Frames(2);
        Press(end);
    }
}
