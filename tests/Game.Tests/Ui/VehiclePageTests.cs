/*
 * Clicks through the vehicle page of the menu and checks which prefabs each team ends up with.
 * OpenPage has to run first in a test: it registers a tank from a pack, gives both teams the same
 * jeep and opens the page. Choices from the lists stay on the page until Leave, so most tests
 * leave before they read the result through Team. The fields jeep and walker keep the very objects
 * that were registered, and the assertions compare against these.
 */
namespace Game.Tests;

public class VehiclePageTests : GameScreen
{
    private const VehicleSpawner.VehicleSpawnType JEEP = VehicleSpawner.VehicleSpawnType.Jeep, TANK = VehicleSpawner.VehicleSpawnType.Tank;
    private readonly ModInformation pack = new() { title = "Desert" };
    private SceneObject? jeep, walker;

    private static TeamInfo Team(int team) => GameManager.instance.teamInfo.team[team];

    /// <summary>The menu, with a pack that has one tank, and a jeep of the game's own.</summary>
    private void OpenPage()
    {
        Open("Menu");
        var mods = ModManager.instance;
        walker = new SceneObject("Walker");
        // Switched off before the vehicle part is added, so that the object serves as a prefab and
        // does not come alive in the scene.
        walker.SetActive(false);
        walker.Add<Vehicle>().name = "WALKER";
        pack.vehicleContentMod = new SceneObject("Pack").Add<VehicleContentMod>();
        mods.mods.Add(pack);
        // The list offers the tank from this entry; the source mod below supplies the " - Desert"
        // behind its name.
        mods.vehiclePrefabs[TANK].Add(walker);
        mods.vehiclePrefabSourceMod[walker] = pack;
        jeep = ActorManager.DefaultVehicle(JEEP);
        Team(0).SetVehicle(JEEP, jeep);
        Team(1).SetVehicle(JEEP, jeep);
        MainMenu.instance!.OpenPageIndex(MainMenu.PAGE_INSTANT_ACTION);
        Frames(2);
        Click("vehiclesButton");
    }

    private static void Leave() => Click("BackButton");

    private static void Choose(string list, string option)
    {
        Click(list);
        Click(option);
    }

    [Fact]
    public void What_the_player_chooses_counts_when_he_leaves()
    {
        OpenPage();
        Choose("Tank/List", "WALKER - Desert");
        Choose("teamDropdown", "Red only");
        // "Red only" is team 1. The tank was chosen before that and goes to both teams, while this
        // choice ends as null for team 1 alone.
        Choose("Jeep/List(Clone)", "<color=#ffffff80>none</color>");
        // Still the old jeep, because the choice waits for Leave.
        Assert.Equal(jeep, Team(1).vehiclePrefab[JEEP]);
        Choose("teamDropdown", "Both teams");
        Assert.True(Shows("CUSTOM VEHICLES"));
        Assert.Contains("ORIGINAL</color> / ", ScreenText.Print());
        Leave();
        Assert.Equal((jeep, null), (Team(0).vehiclePrefab[JEEP], Team(1).vehiclePrefab[JEEP]));
        Assert.Equal((walker, walker), (Team(0).vehiclePrefab[TANK], Team(1).vehiclePrefab[TANK]));

        Click("vehiclesButton");        // and is there when he comes back
        Assert.True(Shows("WALKER - Desert"));
        Leave();
        // Leaving a second time without a new choice must write the same result again, including
        // the difference between the teams.
        Assert.Equal((jeep, null, walker), (Team(0).vehiclePrefab[JEEP], Team(1).vehiclePrefab[JEEP], Team(0).vehiclePrefab[TANK]));
    }

    /// <summary>Whoever chose it while the teams agreed took the vehicle from both.</summary>
    [Fact]
    public void A_difference_is_offered_only_where_there_is_one()
    {
        OpenPage();
        Click("Jeep/List");
        Assert.True(Shows("Option 1") && !Shows("Option 2"));
    }

    [Fact]
    public void All_at_once()
    {
        OpenPage();
        Click("toggleAllButton");
        Leave();
        // Goes by the order of the enum: types after Apc are not checked.
        Assert.All(Team(0).vehiclePrefab.Where(pair => pair.Key <= VehicleSpawner.VehicleSpawnType.Apc), pair => Assert.Null(pair.Value));
        Click("vehiclesButton");
        Click("toggleAllButton");
        Choose("presetDropdown", "Desert");
        Assert.True(Shows("MOD: Desert"));
        // Read without leaving the page first, unlike a choice from a list. The pack has no jeep,
        // so the game's own one fills that place.
        Assert.Equal((jeep, walker), (Team(1).vehiclePrefab[JEEP], Team(1).vehiclePrefab[TANK]));
    }

    /// <summary>A vehicle that lived would register itself and sound its engine behind the menu.</summary>
    [Fact]
    public void The_preview_shows_vehicles_that_never_live()
    {
        OpenPage();
        Leave();
        Frames(3);
        var shown = GamePreview.instance!.team[0].jeep!;
        Assert.True(shown.Object.GetInChildren<ModelRenderer>());
        // A copy may keep nothing but transforms and renderers; a script, collider or body on it
        // fails here.
        Assert.All(shown.Object.GetAllInChildren<Component>(), part => Assert.True(part is Transform or Renderer, $"{part}"));
        Assert.Empty(ActorManager.instance.vehicles);
    }
}
