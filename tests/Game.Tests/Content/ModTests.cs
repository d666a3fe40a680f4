/*
 * Loads working mods and checks what they add to the game, how they behave in a level and what is
 * left once they are switched off. The usual path writes a mod with Write, calls OpenMenu and asks
 * WeaponManager and ModManager for the result; a change to a loaded mod needs ReloadModContent and
 * then Finish before its effect can be seen. Some tests launch a scene folder directly, and others
 * call ModPacker or FolderModContent without a menu. Several take their mods out of the written
 * guides, so editing those texts can break tests here.
 */
using System.Runtime.CompilerServices;

namespace Game.Tests;

/// <summary>
/// xUnit makes a new instance for each test case, so the constructor of ModFixture gives each one a
/// fresh temporary folder for the player's files.
/// </summary>
public sealed class ModTests : ModFixture
{
    [Fact]
    public void What_a_mod_brings_stands_in_the_registries_until_it_is_switched_off()
    {
        WriteWholeMod();
        OpenMenu();
        // The length of weapons is what allWeapons has to shrink back to when the mod is off.
        var before = WeaponManager.instance.weapons.Length;
        var mod = Mods.mods.Single();
        CheckThatAllIsThere(mod);
        // Weak references are taken while the mod is still loaded, and they do not themselves keep
        // its things in memory.
        var left = RootsOf(mod);
        mod.SetEnabled(false);
        // SetEnabled is followed by a reload and by Finish, which runs frames until loading is
        // over. The counts below hold only after that.
        Mods.ReloadModContent();
        Finish();
        Assert.Equal((before, 0, Mods.builtInMutators.Count), (WeaponManager.instance.allWeapons.Count, Mods.actorSkins.Count, Mods.loadedMutators.Count));
        Assert.DoesNotContain(GameManager.instance.teamInfo.team[0].availableWeapons, entry => entry.name == "OWN RIFLE");
        // Leaving the registries is not enough: the contents and prefabs of the mod must be free
        // for collection, or memory would grow with each reload.
        Assert.All(left, root => Assert.False(IsAlive(root)));
    }

    /// <summary>A method of its own, so that nothing of the mod stays on the stack.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static void CheckThatAllIsThere(ModInformation mod)
    {
        Assert.Equal("", Errors);
        // The names are asked for in another case than the mod wrote them, "own rifle" for OWN
        // RIFLE and "Own Jeep" for OWN JEEP, so the lookup has to ignore case.
        Assert.Equal(mod, ModManager.GetWeaponEntrySourceMod(WeaponManager.GetWeaponEntryByName("own rifle", mod)!));
        Assert.Equal(mod, ModManager.GetVehiclePrefabSourceMod(ModManager.GetVehiclePrefabByName("Own Jeep")!));
        Assert.Equal(("Straw", "Rules"), (Mods.actorSkins.Single().name, Mods.loadedMutators[^1].name));
        Assert.Contains(GameManager.instance.teamInfo.team[0].availableWeapons, entry => entry.name == "OWN RIFLE");
    }

    /// <summary>As the authors' reference tells it.</summary>
    [Fact]
    public void The_first_mod_of_a_beginner_works()
    {
        // The files come straight from the reference, so this fails when the text and the game
        // drift apart.
        Write("Hello", ScriptReference.FirstMod);
        OpenMenu();
        Assert.Equal("", Errors);
        // Set before the level starts, so that the mutator is on when the level is set up.
        Mods.loadedMutators.Single(mutator => mutator.name == "Hello").isEnabled = true;
        GameManager.StartLevel(new() { sceneName = "Sence_00" }, new() { gameModePrefab = GameManager.GetGameModePrefab(GameModeType.Battalion), playerTeam = 0, actorCount = 2, hasExplicitActorCount = true });
        Play(1);
        FpsActorController.instance!.CloseLoadout();
        Play(4);
        Assert.DoesNotContain(logged, line => line.Contains("Lua Error"));
        var box = Scenes.FindObject("Cube")!.Transform;
        // The script of the mod has to leave a cube 3 to 6 units from the player, and an angle
        // other than 0 shows that it is turned.
        Assert.InRange(Vector3.Distance(box.Position, ActorManager.instance.player!.Position()), 3, 6);
        Assert.NotEqual(0, box.Angles.Y);
    }

    /// <summary>Typed in from the authors' reference.</summary>
    [Fact]
    public void A_first_game_mode_opens_by_itself()
    {
        var page = ScriptReference.Write();
        // Splitting at the code fences puts prose at even places and code at odd ones, so files[1]
        // is the scene and files[3] the script. Each still begins with the name of its language,
        // which is cut off by length. "valley" becomes "own" to match the map copied in below.
        var files = page[page.IndexOf("## Rules of your own", StringComparison.Ordinal)..].Split("```")[..4];
        var folder = Write("Duel", ("scene.xml", files[1]["xml".Length..].Replace("valley", "own")), ("lua/duel.lua", files[3]["lua".Length..]));
        Directory.CreateDirectory(folder + "/maps");
        File.Copy(Path.Combine(Content.Folders[1], "../mods/frontier/Heron Ford.tvmp"), folder + "/maps/own.tvmp");
        Startup.Launch("-testscene " + folder);
        // Gives loading at most 6000 frames of 0.02 seconds, which is 120 seconds of game time,
        // and goes on as soon as the level runs. If it does not get there, the checks after the
        // loop fail instead of the test hanging.
        for (var frames = 0; frames < 6000 && !(GameManager.instance && GameManager.instance.ingame); frames++)
            Play(0.02f);
        Play(0.2f);
        Assert.Equal((1, 1), (ActorManager.AliveActorsOnTeam(0).Count, ActorManager.AliveActorsOnTeam(1).Count));
        // Each side has one fighter, so this death decides the battle for team 1.
        ActorManager.AliveActorsOnTeam(0)[0].KillSilently();
        Play(1);
        Assert.Equal(1, BattleResult.latest?.winningTeam);
        Play(12);
        Assert.Empty(ActorManager.AliveActorsOnTeam(0));        // nobody comes back
        GameManager.RestartLevel();
        // After the restart it waits for a living fighter instead of for ingame, because the
        // fighter of team 0 was dead until now.
        for (var frames = 0; frames < 6000 && ActorManager.AliveActorsOnTeam(0).Count == 0; frames++)
            Play(0.02f);
        Assert.Equal((1, 1), (ActorManager.AliveActorsOnTeam(0).Count, ActorManager.AliveActorsOnTeam(1).Count));
        Assert.DoesNotContain(logged, line => line.StartsWith("Error", StringComparison.Ordinal));
    }

    /// <summary>Weeds ask for the sea, a script for the ground, and what only fighters should see for the rules.</summary>
    [Fact]
    public void What_lies_in_a_scene_starts_when_its_level_stands()
    {
        // Each object asks for something that has to be ready first. The rules make the player
        // neutral, so he only watches. The probe casts a ray from height 200 down to -200 and
        // makes "Ground" if it hits, which needs the terrain to be in place when Start runs.
        var folder = Write("Isle", ("scene.xml", """
            <object>
              <GameModeTester/>
              <object name="Rules"><TsGameMode/><ScriptedBehaviour source="rules" behaviour="Rules"/></object>
              <object><SceneConstructor map="maps/valley.tvmp"/></object>
              <object name="Weed" position="0 -100 0"><DeactivateUnderwater/></object>
              <object name="Palm" position="0 300 0"><DeactivateUnderwater/></object>
              <object name="For fighters"><SpectatorObject destroyInSpectatorMode="true"/></object>
              <object name="For watchers"><SpectatorObject/></object>
              <object name="Script"><ScriptedBehaviour source="probe" behaviour="Probe"/></object>
              <object name="Ditch"><PathfindingLink end="Far end"/><object name="Far end" position="30 0 0"/></object>
            </object>
            """),
            ("rules.lua", "behaviour('Rules') function Rules:on_modify_rules(rules) rules.playerTeam = Team.Neutral end function Rules:on_start_game() return true end"),
            ("probe.lua", "behaviour('Probe') function Probe:Start() if Physics.Raycast(Ray(Vector3(0, 200, 0), Vector3.down), 400, RaycastTarget.Opaque) then SceneObject('Ground') end end"));
        Startup.Launch("-testscene " + folder);
        for (var frames = 0; frames < 6000 && !(GameManager.instance && GameManager.instance.ingame); frames++)
            Play(0.02f);
        Play(0.2f);
        // DeactivateUnderwater keeps what lies below the sea and takes away what stands above it:
        // Weed at height -100 stays and Palm at 300 goes. "For fighters" is gone because the
        // player watches.
        Assert.Equal(["Weed", "For watchers", "Ground"], new[] { "Weed", "Palm", "For fighters", "For watchers", "Ground" }.Where(name => Scenes.FindObject(name)));
        Assert.Equal(2, Scenes.FindObject("Ditch")!.Get<PathfindingLink>()!.EndNode?.Links.Length);     // to its other end and to the ground
    }

    /// <summary>The jeep that the page for mods shows, beside the game's own.</summary>
    [Fact]
    public void The_example_without_a_script_works()
    {
        var page = File.ReadAllText(Path.Combine(Content.Folders[1], "../mods/README.md"));
        // Takes the first code block after the heading and cuts off the language name in front of
        // it.
        var example = page[page.IndexOf("## Without a script", StringComparison.Ordinal)..].Split("```")[1]["xml".Length..];
        Write("Moon", ("content.xml", "<object><VehicleContentMod jeep=\"prefabs/moon-jeep\"/></object>"), ("prefabs/moon-jeep.xml", example));
        OpenMenu();
        Assert.Equal("", Errors);
        // After one second of falling from rest, the speed is about the gravity that acts on the
        // body. The game's own jeep must come near the 9.8 of the earth, and the one from the
        // example must stay far below it.
        Assert.InRange(FallOf("MOON JEEP"), 2, 3.5f);
        Assert.InRange(FallOf("JEEP"), 8, 10);

        static float FallOf(string name)
        {
            // The length of the name sets the jeeps apart, at 90 for MOON JEEP and 40 for JEEP, so
            // they cannot touch. From a height of 500 neither reaches the ground within the
            // second.
            var jeep = ModManager.GetVehiclePrefabByName(name)!.Copy(null, new Vector3(0, 500, name.Length * 10)).Get<Rigidbody>()!;
            Play(1);
            return -jeep.Velocity.Y;
        }
    }

    /// <summary>As the page for mods shows it: the hands hold another gun, and all else is as before.</summary>
    [Fact]
    public void The_example_of_a_gun_with_its_own_model_works()
    {
        var page = File.ReadAllText(Path.Combine(Content.Folders[1], "../mods/README.md"));
        var lines = page[page.IndexOf("## A gun with a model", StringComparison.Ordinal)..].Split("```");
        // The list of contents is the first code block of the whole page. The material and the
        // rifle are the first and second blocks after the heading, at places 1 and 3 of the split.
        var folder = Write("Gun", ("content.xml", page.Split("```")[1]["xml".Length..]), ("prefabs/my-rifle.xml", lines[3]["xml".Length..]), ("materials/steel.xml", lines[1]["xml".Length..]));
        Directory.CreateDirectory(folder + "/models");
        // The example names a model that it does not bring, so one of the game's stands in under
        // that name.
        File.Copy(Content.Find("models/barrel.glb")!, folder + "/models/my-gun.glb");
        OpenMenu();
        Assert.Equal("", Errors);
        var gun = WeaponManager.GetWeaponEntryByName("MY RIFLE")!.prefab!.Get<Weapon>()!;
        // Distinct leaves a single name only if no part of the old rifle is still there, hidden
        // parts included.
        Assert.Equal(["my-gun"], gun.thirdPersonTransform!.Object.GetAllInChildren<ModelRenderer>(includeInactive: true).Select(part => part.Model!.Name).Distinct());
        Assert.Equal("rifle", gun.arms!.Model!.Name);
        // The muzzle has to be the one from the example, 0.75 in front of the gun's own origin, so
        // that shots leave from the new barrel.
        Assert.Equal(("tip", 0.75f), (gun.CurrentMuzzle().Name, gun.thirdPersonTransform.ToLocalPoint(gun.CurrentMuzzle().Position).Z));
    }

    /// <summary>The screen would look for a translation of the name.</summary>
    [Fact]
    public void Sights_need_no_name()
    {
        Write("plain", ("content.xml", "<object><WeaponContentMod><weaponEntries><item name=\"X\" template=\"rifle\"/></weaponEntries></WeaponContentMod></object>"),
            ("rifle.xml", "<object from=\"prefabs/weapons/rifle\"><Weapon><configuration><sightModes><item overrideFov=\"true\" fov=\"20\"/></sightModes></configuration></Weapon></object>"));
        OpenMenu();
        // A sight mode without a name must give an empty text and not fail.
        Assert.Equal("", WeaponManager.GetWeaponEntryByName("X")!.prefab!.Get<Weapon>()!.SightName());
    }

    [Fact]
    public void A_mutator_stays_on_as_it_was_set_when_other_mods_are_switched()
    {
        // The mod sets count to 3, so the 7 set below can be told from a value that was merely
        // read again.
        Write("rules", ("content.xml", "<object><MutatorContentMod><mutators><item name=\"Lives\" mutatorPrefab=\"lives\"><configuration><integers><item id=\"count\" value=\"3\"/></integers></configuration></item></mutators></MutatorContentMod></object>"),
            ("lives.xml", "<object/>"));
        OpenMenu();
        var before = Mods.loadedMutators[^1];
        (before.isEnabled, before.configuration.integers[0].value) = (true, 7);
        Mods.ReloadModContent();
        Finish();
        var after = Assert.Single(ModManager.GetAllEnabledMutators());
        // The reload makes a new entry, so the switch and the number must have been carried over
        // from the old one.
        Assert.NotSame(before, after);
        Assert.Equal(("Lives", 7), (after.name, after.configuration.integers[0].value));
    }

    /// <summary>The example with the rifle, on one that is loaded shell by shell.</summary>
    [Fact]
    public void Who_builds_on_a_gun_need_not_know_what_kind_it_is()
    {
        // gun.xml writes Weapon, while the shotgun it builds on has a ShellLoadedWeapon. The
        // element has to change that component and not add a second one.
        Write("own", ("content.xml", "<object><WeaponContentMod><weaponEntries><item name=\"OWN GUN\" template=\"gun\"/></weaponEntries></WeaponContentMod></object>"),
            ("gun.xml", "<object from=\"prefabs/weapons/shotgun\"><Weapon><configuration ammo=\"11\"/></Weapon></object>"));
        OpenMenu();
        Assert.Equal("", Errors);
        var gun = Assert.Single(WeaponManager.GetWeaponEntryByName("OWN GUN")!.prefab!.Components.OfType<Weapon>());
        // IsType asks for the exact type, so a plain Weapon in its place would fail even with the
        // right ammo.
        Assert.Equal(11, Assert.IsType<ShellLoadedWeapon>(gun).configuration.ammo);
    }

    /// <summary>The mod's palette is there from the start, before anybody has looked at the game's own materials.</summary>
    [Fact]
    public void A_mod_with_a_palette_of_its_own_repaints_nothing_else()
    {
        Write("paint", ("content.xml", "<object><WeaponContentMod><weaponEntries><item name=\"PAINTED\" template=\"rifle\"/></weaponEntries></WeaponContentMod></object>"),
            ("rifle.xml", "<object from=\"prefabs/weapons/rifle\"><object name=\"view\" model=\"models/own\"/></object>"), ("materials/palette.xml", "<material _Color=\"#ff0000\"/>"));
        // The painted rifle gets a copy of the model inside the mod, and it is this copy that has
        // to pick up the mod's palette.
        File.Copy(Content.Find("models/rifle.glb")!, Directory.CreateDirectory(UserFiles.PathOf("Mods/paint/paint.tvc/models")) + "/own.glb");
        OpenMenu();
        Assert.Contains(" #ff0000ff ", MaterialsOf(WeaponManager.GetWeaponEntryByName("PAINTED")!.prefab!));
        // Taken while the mod is still on. Comparing with the state after it is off would pass if
        // both were wrong in the same way, so the text is also checked for the white palette and
        // for the absence of red.
        var before = MaterialsOfGame();
        Mods.mods.Single().SetEnabled(false);
        Mods.ReloadModContent();
        Finish();

        Assert.Equal(before, MaterialsOfGame());
        Assert.Contains(" #ffffffff palette", before);
        Assert.DoesNotContain("#ff0000", before);

        static string MaterialsOfGame() => string.Join("\n", new[] { "prefabs/weapons/rifle", "prefabs/vehicles/jeep", "prefabs/soldier-blue" }.Select(path => MaterialsOf(Content.Load<Template>(path)!.Root)));
        static string MaterialsOf(SceneObject thing) => string.Join("\n", from part in thing.GetAllInChildren<Renderer>(includeInactive: true)
                                                                           from material in part.SharedMaterials
                                                                           select $"{part}: {material.Name} {material.Color} {material.MainTexture?.Name}");
    }

    [Fact]
    public void What_a_component_of_a_mod_paints_is_as_before_in_the_next_scene()
    {
        OpenMenu();
        // The material is shared by name, so a colour set on it in one scene would show in the
        // next unless it is put back.
        var palette = Material.Named("palette");
        new SceneObject("Red").Add(new MaterialColorChanger { material = palette, color = new Color(1, 0, 0) });
        Play(0.05f);
        Assert.Equal(new Color(1, 0, 0), palette.Color);
        Scenes.Load("Menu");
        Play(0.05f);
        Assert.Equal(Color.White, palette.Color);
    }

    /// <summary>So it is also from afar, though the mod has no recording for that.</summary>
    [Theory]
    [InlineData("GrenadeProjectile", "grenade")]
    [InlineData("Rocket", "rocket")]
    public void A_blast_sounds_as_its_mod_says(string component, string shot)
    {
        var folder = Write("loud", ("content.xml", "<object><WeaponContentMod><weaponEntries><item name=\"LOUD\" template=\"rifle\"/></weaponEntries></WeaponContentMod></object>"),
            ("rifle.xml", "<object from=\"prefabs/weapons/rifle\"><Weapon><configuration projectilePrefab=\"shot\"/></Weapon></object>"),
            ("shot.xml", $"<object from=\"prefabs/weapons/shots/{shot}\"><{component} report=\"bang\"/></object>"));
        // The report is named "bang" and the file bang-1, as the recordings of a sound are
        // numbered after its name.
        File.Copy(Content.Find<AudioClip>("sounds/blasts/small-1")!, Path.Combine(folder, "bang-1.wav"));
        OpenMenu();

        var made = WeaponManager.GetWeaponEntryByName("LOUD")!.prefab!.Get<Weapon>()!.configuration.projectilePrefab!;
        // A grenade keeps its sound in GrenadeProjectile, which is asked first; for the rocket it
        // is read from ExplodingProjectile.
        var report = made.Get<GrenadeProjectile>() is { IsAlive: true } grenade ? grenade.report : made.Get<ExplodingProjectile>()!.report;
        Assert.NotNull(SoundTakes.Next(report, isFar: false));
        Assert.NotNull(SoundTakes.Next(report, isFar: true));
    }

    [Fact]
    public void A_folder_is_sorted_into_content_pictures_and_the_rest()
    {
        var folder = Directory.CreateDirectory(Path.Combine(UserFiles.PathOf("Mods"), "mixed")).FullName;
        // Endings count in either case, as B.TVC is a pack. The autosave is neither offered as a
        // map nor reported, and notes.txt passes while README.TXT is reported.
        foreach (var file in new[] { "B.TVC", "a.tvmp", "Autosave #3.tvmp", "icon.png", "notes.txt", "README.TXT", "run.exe" })
            File.WriteAllText(Path.Combine(folder, file), "");
        // A pack that is still a folder counts as one piece: the run.exe inside it adds no second
        // entry to the disallowed files.
        Write("mixed", ("run.exe", ""));
        var content = new FolderModContent(folder);

        Assert.Equal(["B.TVC", "mixed.tvc"], content.GetGameContent().Select(file => file.Name));
        Assert.Equal(["a.tvmp"], content.GetMaps().Select(file => file.Name));
        Assert.Equal(["README.TXT", "run.exe"], content.disallowedFiles.Select(file => file.Name).Order());
        Assert.Equal((4, true), (content.allContent.Count, content.HasIconImage()));
    }

    [Theory]
    [InlineData("frontier", "weapon: HERON HILL RIFLE, vehicle: DUST SCOUT, skin: Dust riders")]
    [InlineData("party", "mutator: Parting gifts, mutator: Moon walk, mutator: Lucky dip")]
    public void The_mods_to_learn_from_are_packed_whole(string name, string expected)
    {
        Startup.MakeServices();
        Loop.Frame(0.02f);
        var said = new List<string>();
        // Three steps up from scenes/scenes.xml lead past scenes and content to the folder in
        // which mods lies beside content.
        var top = Path.GetDirectoryName(Path.GetDirectoryName(Path.GetDirectoryName(Content.Find("scenes/scenes.xml"))))!;

        // The packer's messages are given to the assertion, so a failure shows what it complained
        // about.
        Assert.True(ModPacker.Pack(Path.Combine(top, "mods", name), UserFiles.PathOf("Packed"), said.Add), string.Join('\n', said));
        // The packer reports each thing it finds on a line that begins with two spaces, and these
        // lines are compared in order.
        Assert.Equal(expected, string.Join(", ", said.Where(line => line.StartsWith("  ")).Select(line => line.Trim())));
        Assert.True(File.Exists(UserFiles.PathOf($"Packed/{name}/icon.png")));
    }

    [Fact]
    public void A_mode_of_its_own_among_the_mods_is_no_mistake()
    {
        // The folder has a scene.xml and no content.xml, which must not be reported as a broken
        // pack.
        Write("Duel", ("scene.xml", "<object/>"));
        OpenMenu();
        Assert.Equal("", Errors);
        Assert.DoesNotContain(logged, line => line.StartsWith("Error", StringComparison.Ordinal));
    }

    [Fact]
    public void The_mods_to_learn_from_lie_in_the_players_folder_once_and_switched_off()
    {
        OpenMenu();
        var equipment = GameManager.instance.teamInfo;
        // OpenMenu alone does not list these mods; this search brings them in.
        Mods.FindNewMods();
        Assert.Equal([("frontier", false), ("party", false)], Listed());
        Assert.Same(equipment, GameManager.instance.teamInfo);      // what the player has chosen for both sides
        // A mod that the player has deleted must leave the list and not be laid into his folder
        // again by the next search.
        Directory.Delete(Mods.mods.Find(mod => mod.title == "party")!.path, recursive: true);
        Mods.FindNewMods();
        Assert.Equal([("frontier", false)], Listed());

        (string, bool)[] Listed() => [.. Mods.mods.Where(mod => !mod.hideInModList).Select(mod => (mod.title, mod.IsActive())).Order()];
    }

    [Fact]
    public void A_pack_is_found_that_is_laid_into_the_folder_of_a_known_mod()
    {
        Directory.CreateDirectory(UserFiles.PathOf("Mods/whole"));
        OpenMenu();
        Mods.FindNewMods();
        Finish();
        // Makes sure that the mod is already known and still empty, so that the second search has
        // to look again into a folder it has seen.
        Assert.True(Mods.mods.Single(mod => mod.title == "whole").content!.IsEmpty());
        WriteWholeMod();
        Mods.FindNewMods();
        Finish();
        Assert.NotNull(WeaponManager.GetWeaponEntryByName("OWN RIFLE"));
    }

    [Fact]
    public void A_map_from_a_friend_can_be_chosen_at_once()
    {
        OpenMenu();
        // The file can be empty because the title shown comes from the name of the file.
        File.WriteAllText(Path.Combine(Directory.CreateDirectory(MapDescriptor.DATA_PATH).FullName, "Gift.tvmp"), "");
        MainMenu.instance!.OpenPageIndex(MainMenu.PAGE_CUSTOM_MAPS);
        var tile = Assert.Single(CustomMapsBrowser.instance!.contentPanel!.Transform.Children);
        tile.Get<CustomMapEntry>()!.Select();
        Finish();
        Assert.Equal("Gift", InstantActionMaps.instance!.levelNameText!.Value);
    }

    [Fact]
    public void The_players_own_maps_stay_when_he_switches_off_a_mod_of_that_name()
    {
        // The mod gets the same name as the folder of the player's own maps, so the two can be
        // confused if they are told apart by name.
        Write(Path.GetFileName(Directory.CreateDirectory(MapDescriptor.DATA_PATH).FullName), ("content.xml", "<object/>"));
        OpenMenu();
        Mods.mods.Single(mod => !mod.hideInModList).SetEnabled(false);
        Mods.ReloadMods();
        // The entry that remains is the hidden one, which stands for the player's own maps.
        Assert.True(Assert.Single(Mods.GetActiveMods()).hideInModList);
    }

    [Fact]
    public void Maps_of_one_name_in_two_folders_are_packed_both()
    {
        var mod = Directory.CreateTempSubdirectory("maps").FullName;
        // Each map holds the name of its folder as text. If one Ford.tvmp replaced the other in
        // the pack, one of the two texts would be absent below.
        foreach (var folder in new[] { "day", "night" })
            File.WriteAllText(Path.Combine(Directory.CreateDirectory(Path.Combine(mod, folder)).FullName, "Ford.tvmp"), folder);
        Assert.True(ModPacker.Pack(mod, UserFiles.PathOf("Packed"), _ => { }));
        var maps = new FolderModContent(UserFiles.PathOf($"Packed/{Path.GetFileName(mod)}")).GetMaps();
        Assert.Equal(["day", "night"], maps.Select(map => File.ReadAllText(map.FullName)).Order());
    }

    /// <summary>
    /// Kept out of the caller so that the strong references used here end with its stack frame and
    /// cannot hold the mod in memory during the check.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static WeakReference[] RootsOf(ModInformation mod) =>
        [new(mod.weaponContentMod), new(mod.weaponContentMod!.weaponEntries[0].prefab), new(mod.vehicleContentMod!.jeep), new(mod.mutatorContentMod!.mutators[0].mutatorPrefab)];

    /// <summary>
    /// Tries up to three times and stops as soon as the thing is gone. The frame lets the game
    /// finish what it still has to do, and objects with finalizers need a further collection after
    /// these have run, so one round may not be enough.
    /// </summary>
    private static bool IsAlive(WeakReference thing)
    {
        for (var i = 0; i < 3 && thing.IsAlive; i++)
        {
            Loop.Frame(0.02f);
            GC.Collect();
            GC.WaitForPendingFinalizers();
        }
        return thing.IsAlive;
    }
}
