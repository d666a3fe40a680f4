/*
 * Covers saved game configurations from two sides: SerializedGameInfo, which writes teams and
 * mutators to a file and reads them back, and the custom battle page, where the player saves and
 * picks those files. The constructor keeps the running game's team info and registers one mutator,
 * and the tests change these shared objects, save or load, and compare. Files made by hand go into
 * the folder that the page lists, so a damaged or foreign one reaches the loader the same way as a
 * player's own.
 */
using System.Text.Json;

namespace Game.Tests;

public class SavedConfigurationTests : GameScreen
{
    private readonly GameInfoContainer teams;
    private readonly MutatorEntry mutator = new() { name = "Fog" };

    public SavedConfigurationTests()
    {
        Frames(2);
        teams = GameManager.instance.teamInfo;
        // One third has no finite decimal form, which makes it a test of how numbers are written.
        // The label has an id but no value and must not turn up among the saved fields.
        mutator.configuration.floats = [new FloatConfigurationField { id = "density", value = 1 / 3f }];
        mutator.configuration.labels = [new MutatorConfigurationLabel { id = "heading" }];
        ModManager.instance.loadedMutators.Add(mutator);
    }

    [Fact]
    public void What_is_saved_comes_back()
    {
        var rifle = Weapon("KR-30 RIFLE");
        teams.team[0].availableWeapons.Clear();
        teams.team[0].AddWeaponEntry(rifle);
        mutator.isEnabled = true;
        new SerializedGameInfo(teams) { playerHasAllWeapons = false }.WriteToFile(FileOf("mine"));

        // Everything that was saved is changed before reading: team 0 gets the official set, team
        // 1 is emptied, the mutator is off and its density is 9. What matches afterwards must have
        // come from the file.
        teams.team[0].LoadOfficial();
        teams.team[1].availableWeapons.Clear();
        (mutator.isEnabled, mutator.configuration.floats[0].value) = (false, 9);
        var read = SerializedGameInfo.DeserializeFile(FileOf("mine"), teams);

        Assert.False(read.playerHasAllWeapons);
        Assert.Equal([rifle], teams.team[0].availableWeapons);
        Assert.Equal(TeamInfo.Default.availableWeapons, teams.team[1].availableWeapons);
        // The file holds seven digits, so 1/3f does not come back bit for bit: 0.3333333 reads as
        // the float just below it. Hence the literal and not the fraction.
        Assert.Equal((true, 0.3333333f), (mutator.isEnabled, mutator.configuration.floats[0].value));
    }

    [Fact]
    public void The_file_has_the_form_that_players_exchange()
    {
        // The largest ulong has to be written as a whole number with all of its 20 digits; a
        // signed long or a double could not hold it exactly.
        var pack = new ModInformation { directoryName = "Pack", workshopItemId = ulong.MaxValue };
        var tank = new SceneObject("Tank");
        // The pack written beside a vehicle is looked up here by its prefab. The rifle gets no
        // such entry, so its source is an empty folder and item 0.
        ModManager.instance.vehiclePrefabSourceMod[tank] = pack;
        var team = new TeamInfo();
        team.AddWeaponEntry(Weapon("KR-30 RIFLE"));
        team.SetVehicle(VehicleSpawner.VehicleSpawnType.Tank, tank);
        mutator.isEnabled = true;
        new SerializedGameInfo(new GameInfoContainer(team, new TeamInfo())).WriteToFile(FileOf("form"));

        var text = File.ReadAllText(FileOf("form"));
        // The layout is checked apart from the content: one field to a line, indented by two
        // spaces. Line endings are evened out so that the platform does not matter.
        Assert.Contains("\n  \"teamInfo\": [", text.ReplaceLineEndings("\n"));
        Assert.Equal(InOneLine("""
            {"teamInfo": [
              {"availableWeapons": [{"sourceDirectory": "", "sourceWorkshopId": 0, "name": "KR-30 RIFLE"}],
               "vehicleConfiguration": [{"type": 3, "sourceDirectory": "Pack", "sourceWorkshopId": 18446744073709551615, "name": "Tank"}],
               "turretConfiguration": [],
               "skin": {"sourceDirectory": "", "sourceWorkshopId": 0, "name": ""}},
              {"availableWeapons": [], "vehicleConfiguration": [], "turretConfiguration": [], "skin": {"sourceDirectory": "", "sourceWorkshopId": 0, "name": ""}}],
             "mutatorInfo": [{"sourceDirectory": "", "sourceWorkshopId": 0, "name": "Fog", "fields": [{"id": "density", "serializedValue": "0.3333333"}]}],
             "playerHasAllWeapons": true}
            """), InOneLine(text));

        // Parsing and writing again drops the white space but keeps the order of the properties,
        // so the comparison still covers the order of the fields in the file.
        static string InOneLine(string json) => JsonSerializer.Serialize(JsonDocument.Parse(json));
    }

    /// <summary>
    /// The cases run from no text and cut-off text to valid JSON of the wrong shape. In the one
    /// with a null mutator the team part can be read, so a loader that applied teams before
    /// checking the rest would be caught.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("{\"teamInfo\": [{\"availableWeapons\": [{\"name\": \"KR-30")]
    [InlineData("not json at all")]
    [InlineData("null")]
    [InlineData("[1, 2]")]
    [InlineData("{\"name\": \"a map\", \"objects\": []}")]
    [InlineData("{\"teamInfo\": [null, null]}")]
    [InlineData("{\"teamInfo\": [{}, {\"availableWeapons\": [null]}]}")]
    [InlineData("{\"teamInfo\": [{}], \"mutatorInfo\": [null]}")]
    [InlineData("{\"teamInfo\": [{\"vehicleConfiguration\": [{\"type\": \"tank\"}]}]}")]
    public void A_damaged_or_foreign_file_changes_nothing_and_the_player_hears_of_it(string text)
    {
        mutator.isEnabled = true;
        SafeFile.Write(FileOf("broken"), text);
        // The copy holds the team objects themselves, so a team replaced by the failed load no
        // longer matches.
        var before = teams.team.ToArray();
        OpenPage();
        Click("gameConfigDropdown");
        Click("broken");
        // The caption must be there along with the notice: the list falls back to its resting text
        // and does not show the broken file as chosen.
        Assert.True(Shows("broken is damaged or no configuration of this game. Nothing has changed.") && Shows("LOAD CONFIGURATION"));
        Assert.Equal(before, GameManager.instance.teamInfo.team);
        Assert.True(mutator.isEnabled);
    }

    [Fact]
    public void The_list_loads_a_configuration_as_often_as_it_is_picked_and_names_the_mods_that_it_lacks()
    {
        // The skin and the jeep both come from the missing mod Gone, yet the message names it
        // once. The rifle states no source and is still found.
        SafeFile.Write(FileOf("mine"), """
            {"teamInfo": [{"availableWeapons": [{"name": "KR-30 RIFLE"}], "skin": {"name": "Red", "sourceDirectory": "Gone"},
              "vehicleConfiguration": [{"type": 0, "sourceDirectory": "Gone", "name": "Jeep"}]}]}
            """);
        OpenPage();
        // The second round picks the entry that was picked last, which must load again.
        // LoadOfficial at the end of a round undoes the load, so the single weapon in the next
        // round proves a new one.
        for (var time = 0; time < 2; time++)
        {
            Click("gameConfigDropdown");
            Click("Option 2");
            Assert.Single(GameManager.instance.teamInfo.team[0].availableWeapons);
            Assert.True(Shows("Loaded: mine, but without the mod Gone"));
            GameManager.instance.teamInfo.team[0].LoadOfficial();
        }
        // Mods were switched on or off: both sides have the usual things again, and the list says nothing else.
        Click("Back");
        GameManager.instance.OnAllContentLoaded();
        Click("Custom battle");
        Assert.True(Shows("LOAD CONFIGURATION"));
    }

    [Fact]
    public void What_this_game_does_not_know_is_left_out()
    {
        var other = teams.team[1];
        // Unknown parts are passed over one by one. RAY GUN is dropped, while the rifle is found
        // by name although its mod is gone. Types 99 and -1 are no vehicles, the tank of a missing
        // mod has no prefab, and the turret entry even lacks a name.
        SafeFile.Write(FileOf("newer"), """
            {"version": 7, "mutatorInfo": null, "teamInfo": [{"skin": null,
              "availableWeapons": [{"name": "RAY GUN"}, {"name": "KR-30 RIFLE", "sourceDirectory": "Gone"}],
              "vehicleConfiguration": [{"type": 99}, {"type": -1, "sourceDirectory": "Gone", "name": "Tank"}, {"type": 3, "sourceDirectory": "Gone", "name": "Tank"}],
              "turretConfiguration": [{"type": 3, "sourceDirectory": "Gone"}]}]}
            """);
        mutator.isEnabled = true;
        SerializedGameInfo.DeserializeFile(FileOf("newer"), teams);
        Assert.Equal([Weapon("KR-30 RIFLE")], teams.team[0].availableWeapons);
        Assert.Empty(teams.team[0].AvailableVehiclePrefabs());
        // The file lists one team, so the second must remain the very same object.
        Assert.Same(other, teams.team[1]);
        Assert.True(mutator.isEnabled);

        // An empty list of mutators differs from null: null above left the mutators alone, while
        // an empty list switches off those it does not name.
        SafeFile.Write(FileOf("plain"), """{"teamInfo": [], "mutatorInfo": []}""");
        SerializedGameInfo.DeserializeFile(FileOf("plain"), teams);
        Assert.False(mutator.isEnabled);
    }

    [Fact]
    public void Things_are_found_by_their_pack_first()
    {
        var (first, second) = (new ModInformation { directoryName = "First" }, new ModInformation { directoryName = "Second", workshopItemId = 5 });
        var (a, b) = (Add(first), Add(second));
        // A matching folder decides first, and item 5 finds the second pack under another folder
        // name. With neither, the name alone is left: an unknown folder gives the later entry, an
        // empty one the earlier.
        Assert.Same(a, Find("First", 0));
        Assert.Same(b, Find("Renamed", 5));
        Assert.Same(b, Find("Gone", 0));
        Assert.Same(a, Find("", 0));

        WeaponManager.WeaponEntry Add(ModInformation pack)
        {
            // Both entries share name and hash, so they can be told apart only by the pack
            // recorded in weaponEntrySourceMod.
            var entry = new WeaponManager.WeaponEntry { name = "LASER", nameHash = Maths.HashOf("LASER") };
            WeaponManager.instance.allWeapons.Add(entry);
            ModManager.instance.weaponEntrySourceMod[entry] = pack;
            return entry;
        }

        static WeaponManager.WeaponEntry? Find(string folder, ulong item) =>
            new SerializedWeaponEntry { name = "LASER", sourceDirectory = folder, sourceWorkshopId = item }.Find();
    }

    /// <summary>
    /// A null means that the name is refused: it holds a path, or, like nul.old, begins with a name
    /// that Windows reserves for a device. An empty field falls back to MyNewConfig.
    /// </summary>
    [Theory]
    [InlineData("Night raid 夜袭", "Night raid 夜袭")]
    [InlineData("", "MyNewConfig")]
    [InlineData("../x", null)]
    [InlineData("..", null)]
    [InlineData("a/b", null)]
    [InlineData("C:\\x", null)]
    [InlineData("nul.old", null)]
    public void The_page_saves_only_under_plain_names(string typed, string? expected)
    {
        OpenPage();
        Click("saveButton");
        MainMenu.instance!.saveGameConfig!.Get<SaveConfigurationPage>()!.nameField!.Value = typed;
        Click("saveConfigurationButton");
        Assert.Equal(expected is not null, Shows("okFeedbackObject"));
        // The search spans the whole user folder and also takes longer endings, so a file that
        // landed one folder up, or a leftover such as one ending in .tvg.tmp, would be noticed.
        Assert.Equal(expected is null ? [] : [expected + ".tvg"], Directory.GetFiles(UserFiles.Folder, "*.tvg*", SearchOption.AllDirectories).Select(Path.GetFileName));
        Press(KeyCode.Escape);
        Assert.True(Shows(expected ?? "LOAD CONFIGURATION"));
    }

    [Fact]
    public void A_file_that_cannot_be_written_is_told()
    {
        OpenPage();
        Directory.Delete(SaveConfigurationPage.GetFolderPath(), recursive: true);
        // A plain file now stands where the folder should be, so writing below it fails whatever
        // rights the user has. Dispose closes the handle at once.
        File.Create(SaveConfigurationPage.GetFolderPath()).Dispose();
        Click("saveButton");
        Click("saveConfigurationButton");
        Assert.Contains("It could not be saved", ScreenText.Print());
        Assert.False(Shows("okFeedbackObject"));
    }

    /// <summary>
    /// A file that should appear in the page's list is written before this is called.
    /// </summary>
    private static void OpenPage()
    {
        Open("Menu");
        Click("Play");
        Click("Custom battle");
    }

    /// <summary>
    /// Uses the page's own folder and ending, so that files written by a test are the ones that the
    /// page lists.
    /// </summary>
    private static string FileOf(string name) => Path.Combine(SaveConfigurationPage.GetFolderPath(), name + ".tvg");

    private static WeaponManager.WeaponEntry Weapon(string name) => WeaponManager.GetWeaponEntryByName(name)!;
}
