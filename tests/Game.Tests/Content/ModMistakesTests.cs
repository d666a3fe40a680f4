/*
 * Writes broken mods into the player's folder, loads them through the menu and checks both the
 * message and what still works. The usual path is Write, then OpenMenu, which returns once the
 * mods are read, then a look at Errors or Mods.Mistakes and at the registries. Files have to be
 * written before OpenMenu, as that is when they are read. The script test goes on to spawn the
 * mutators and reads the log, and the last test runs ModPacker instead of the menu.
 */
using System.Text;

namespace Game.Tests;

/// <summary>What a mistake in a mod costs, and how its author hears of it.</summary>
public sealed class ModMistakesTests : ModFixture
{
    /// <summary>
    /// The first string goes into the content.xml of the mod "bad", the second is the whole text
    /// the dialog must then show. A number in brackets is a line of the named file: the second
    /// MutatorContentMod is reported as content.xml(2) because a line break stands before it. The
    /// template "prefabs/rifel" costs two lines, one for the absent file and one for the entry that
    /// is left without a weapon.
    /// </summary>
    public static TheoryData<string, string> BadThings => new()
    {
        { "<WeaponContentMod><weaponEntries><item name=\"X\"/></weaponEntries></WeaponContentMod>", "- bad: Did not load broken weapon entry X, the entry has no Weapon prefab.\n" },
        {
            "<WeaponContentMod><weaponEntries><item name=\"X\" template=\"prefabs/rifel\"/></weaponEntries></WeaponContentMod>",
            "- bad: there is no file prefabs/rifel.xml\n- bad: Did not load broken weapon entry X, the entry has no Weapon prefab.\n"
        },
        { "<WeaponContentMod><weaponEntries><item name=\"X\" template=\"blind\"/></weaponEntries></WeaponContentMod>", "- bad: Did not load broken weapon entry X, the weapon has one or more null muzzles.\n" },
        { "<WeaponContentMod><weaponEntries><item name=\"X\" template=\"handless\"/></weaponEntries></WeaponContentMod>", "- bad: Third Person Transform not setup on X, disabling AI from using this weapon.\n" },
        {
            "<WeaponContentMod><weaponEntries><item name=\"X\" template=\"rifle\" tags=\"Assault rifle\"/></weaponEntries></WeaponContentMod>",
            "- bad: X: the tags \"Assault rifle\" lead into none of the player's lists. It stands in that of tags=\"ASSAULT\" now.\n"
        },
        {
            "<WeaponContentMod><weaponEntries><item name=\"X\" template=\"twofold\"/></weaponEntries></WeaponContentMod>",
            "- bad: twofold.xml(1): Rifle has Weapon from its template, and ShellLoadedWeapon beside it does nothing. Build it on a template that has ShellLoadedWeapon.\n"
        },
        {
            "<WeaponContentMod><weaponEntries><item name=\"X\" template=\"bursting\"/></weaponEntries></WeaponContentMod>",
            "- bad: bang.xml(2): Bullet has Projectile from its template, and ExplodingProjectile beside it does nothing. Build it on a template that has ExplodingProjectile.\n"
        },
        { "<WeaponContentMod><weaponEntries><item name=\"X\" template=\"mute\"/></weaponEntries></WeaponContentMod>", "- bad: X makes no sound when it fires: there is no sounds/own-1\n" },
        {
            "<WeaponContentMod><weaponEntries><item name=\"X\" template=\"idle\"/></weaponEntries></WeaponContentMod>",
            "- bad: idle.xml(2): projectilePrefab: Frag grenade is no shot; the game's lie in prefabs/weapons/shots\n"
        },
        { "<VehicleContentMod jeep=\"rifle\"/>", "- bad: Did not load vehicle prefab Rifle, the prefab has no Vehicle component.\n" },
        { "<VehicleContentMod jeep=\"convoy\"/>", "- bad: Did not load vehicle prefab Jeep, the prefab has multiple Vehicle components.\n" },
        {
            "<MutatorContentMod><mutators><item name=\"X\" mutatorPrefab=\"moon\"/></mutators></MutatorContentMod>",
            "- bad: moon.xml(2): the script \"sky\" has no class \"Mooon\"; it has Moon, Sun\n"
        },
        {
            "<MutatorContentMod><mutators><item name=\"X\" mutatorPrefab=\"nameless\"/></mutators></MutatorContentMod>",
            "- bad: nameless.xml(1): one of the targets has no \"name\", by which the script would find it\n"
        },
        {
            "<MutatorContentMod/>\n<MutatorContentMod><mutators><item name=\"X\" mutatorPrefab=\"rifle\"/></mutators></MutatorContentMod>",
            "- bad: content.xml(2): there is a MutatorContentMod already, and this one does nothing. Put what it holds into the first.\n"
        },
        { "<MutatorContentMod><mutators><item name=\"X\"/></mutators></MutatorContentMod>", "- bad: Could not load mutator prefab from mutator entry X\n" },
        { "<WeaponManager/>", "- bad: content.xml(1): the game alone has a \"WeaponManager\"\n" },
        { "<Nothing/>", "- bad: content.xml(1): there is no component \"Nothing\"\n" },
    };

    [Theory]
    [MemberData(nameof(BadThings))]
    public void A_bad_thing_costs_one_line_and_other_mods_are_there(string component, string expected)
    {
        // The expected messages are English, so the language is set before the mods are read.
        GameManager.gameLanguage = "en";
        WriteWholeMod();
        Write("bad", ("content.xml", $"<object>{component}</object>"), ("rifle.xml", rifle),
            ("blind.xml", "<object from=\"prefabs/weapons/rifle\"><Weapon><configuration muzzles=\"none\"/></Weapon></object>"),
            ("handless.xml", "<object from=\"prefabs/weapons/rifle\"><Weapon thirdPersonTransform=\"none\"/></object>"),
            ("idle.xml", "<object from=\"prefabs/weapons/rifle\"><Weapon>\n<configuration projectilePrefab=\"prefabs/weapons/grenade\"/></Weapon></object>"),
            ("mute.xml", "<object from=\"prefabs/weapons/rifle\"><Weapon report=\"sounds/own\"/></object>"),
            ("twofold.xml", "<object from=\"prefabs/weapons/rifle\"><ShellLoadedWeapon/></object>"),
            ("bursting.xml", "<object from=\"prefabs/weapons/rifle\"><Weapon><configuration projectilePrefab=\"bang\"/></Weapon></object>"),
            ("bang.xml", "<object from=\"prefabs/weapons/shots/bullet\">\n<ExplodingProjectile/></object>"),
            ("moon.xml", "<object>\n<ScriptedBehaviour source=\"sky\" behaviour=\"Mooon\"/></object>"), ("sky.lua", "behaviour('Moon') behaviour \"Sun\""),
            ("nameless.xml", "<object><ScriptedBehaviour source=\"sky\" behaviour=\"Sun\"><targets><item value=\"rifle\"/></targets></ScriptedBehaviour></object>"),
            ("convoy.xml", "<object from=\"prefabs/vehicles/jeep\"><object from=\"prefabs/vehicles/quad\"/></object>"));
        OpenMenu();

        // Compares the whole text, so a second message or a repeated one fails as well.
        Assert.Equal(expected, Errors);
        Assert.True(LoadContentDialog.instance!.errorPanel!.IsActive);
        // This rifle belongs to the mod "whole", and it shows that the mistake in "bad" did not
        // stop the other mod from loading.
        Assert.NotNull(WeaponManager.GetWeaponEntryByName("OWN RIFLE"));

        // As when its author tries it out.
        var team = TeamInfo.Default;
        // Adds the vehicles of "bad" alone to a default team. Empty vehicle slots are passed over
        // below, and what fills the others must hold exactly one Vehicle, inactive children
        // included. The row with convoy.xml, a jeep with a quad inside, would break this if its
        // prefab were taken in spite of the message.
        team.AdditiveLoadSingleMod(Mods.mods.Single(mod => mod.title == "bad"), 0);
        Assert.All(team.vehiclePrefab.Values.Where(vehicle => vehicle), vehicle => Assert.Single(vehicle!.GetAllInChildren<Vehicle>(includeInactive: true)));
    }

    [Theory]
    [InlineData("behaviour('Bad') function Bad:Start() while true do end end", "ran too long")]
    [InlineData("behaviour('Bad') function Bad:Start() error('I give up') end", "I give up")]
    [InlineData("behaviour('Bad') function Bad:Start()\n coroutine.yield() end", "bad:(2,16-18): attempt to yield from outside a coroutine")]
    [InlineData("behaviour('Bad') function Bad:Start()\n os.execute('ls') end", "attempt to index a nil value in \"os.execute('ls') end\"")]
    public void A_bad_script_costs_one_line_and_other_mutators_work(string script, string expected)
    {
        // Has to be set before the scripts run, as the endless loop of the first row ends by
        // reaching this limit.
        Interpreter.InstructionLimit = 1_000_000;
        Write("scripts", ("content.xml", "<object><MutatorContentMod><mutators><item name=\"Bad\" mutatorPrefab=\"bad\"/><item name=\"Good\" mutatorPrefab=\"good\"/></mutators></MutatorContentMod></object>"),
            ("bad.xml", "<object><ScriptedBehaviour source=\"bad\" behaviour=\"Bad\"/></object>"), ("bad.lua", script),
            ("good.xml", "<object><ScriptedBehaviour source=\"good\" behaviour=\"Good\"/></object>"), ("good.lua", "behaviour('Good') function Good:Start() SceneObject('All is well') end"));
        OpenMenu();
        // Turns on what came from a mod and turns off the rest, so that no built-in mutator can
        // add to the log or to the scene.
        foreach (var mutator in Mods.loadedMutators)
            mutator.isEnabled = mutator.sourceMod is not null;
        ModManager.SpawnAllEnabledMutatorPrefabs();
        Play(0.1f);

        // Assert.Single fails on no match as well as on two, and returns the line it found for the
        // check of its text.
        Assert.Contains(expected, Assert.Single(logged, line => line.StartsWith("Error")));
        // The script of "Good" makes this object in its Start. It is listed after "Bad", so the
        // failure before it must not end the spawning or the other script.
        Assert.True(Scenes.FindObject("All is well"));
    }

    [Fact]
    public void Escape_closes_the_list_of_mistakes_and_not_the_page_below()
    {
        // One unknown component is enough to make the list of mistakes open.
        Write("bad", ("content.xml", "<object><Nothing/></object>"));
        OpenMenu();
        MainMenu.instance!.OpenPageIndex(MainMenu.PAGE_MODS);
        Finish();       // the page has found the mods that come with the game
        Assert.True(LoadContentDialog.instance!.Get<Canvas>()!.Enabled);
        // One press must close one thing. If the key also reached the page below, ModPage would no
        // longer be active at the end.
        Input.Push(InputEvent.Down(KeyCode.Escape));
        Loop.Frame(0.02f);
        Assert.False(LoadContentDialog.instance.Get<Canvas>()!.Enabled);
        Assert.True(ModPage.instance!.IsActiveAndEnabled);
    }

    /// <summary>There is one mistake in each kind of file. Whatever holds it is there all the same, and so is everything else.</summary>
    [Fact]
    public void Each_mistake_costs_one_thing()
    {
        GameManager.gameLanguage = "en";
        Write("many", ("content.xml", """
            <object>
              <WeaponContentMod><weaponEntries>
                <item name="FIRST" template="rifle" slot="Primery"/>
                <item name="SECOND" template="rifle" tgs="ASSAULT"/>
              </weaponEntries></WeaponContentMod>
              <VehicleContentMod jeep="jeep" quad="quadd"/>
              <MutatorContentMod><mutators>
                <item name="LOST" mutatorPrefab="lost"/>
                <item name="RULES" mutatorPrefab="rules"/>
              </mutators></MutatorContentMod>
            </object>
            """),
            ("rifle.xml", "<object from=\"prefabs/weapons/rifle\"><Weapon><configuration ammo=\"61\" amo=\"1\"/></Weapon></object>"),
            ("jeep.xml", "<object from=\"prefabs/vehicles/jeep\">\n<ArcadeCar name=\"OWN JEEP\" topspeed=\"3\"/>\n<object name=\"boddy\"><ModelRenderer sharedMaterials=\"materials/palette\"/></object></object>"),
            ("rules.xml", "<object><ScriptedBehaviour source=\"rules\" behaviour=\"Rules\"/></object>"), ("rules.lua", "behaviour('Rules')\nif true the end"),
            ("text/english.xml", "<texts><text key=\"规则\" value=\"Rules\"/>\n<item/></texts>"));
        OpenMenu();

        // Both weapons are registered although one has a misspelled slot and the other a
        // misspelled attribute.
        Assert.Equal("FIRST, SECOND", string.Join(", ", ModManager.instance.weaponEntrySourceMod.Keys.Select(entry => entry.name)));
        // The good attribute ammo counts although amo beside it is unknown. Both weapons use
        // rifle.xml, yet its mistake is expected once.
        Assert.Equal(61, WeaponManager.GetWeaponEntryByName("SECOND")!.prefab!.Get<Weapon>()!.configuration.ammo);
        Assert.NotNull(ModManager.GetVehiclePrefabByName("OWN JEEP"));
        // RULES is the last mutator even though its script does not parse, and the first text of
        // english.xml is taken although the second element there is wrong.
        Assert.Equal(("RULES", "Rules"), (Mods.loadedMutators[^1].name, multiLangConst.LangMap_en["规则"]));
        // The order is part of the test, since each text is compared with the mistake at the same
        // position. After "rules.lua(2): " the wording is left open.
        string[] expected =
        [
            "Could not load mutator prefab from mutator entry LOST", "text/english.xml(2): <item> stands where a <text> belongs",
            "content.xml(3): slot=\"Primery\": one of Primary, Secondary, Gear, LargeGear belongs here", "content.xml(4): WeaponEntry has no field \"tgs\"; did you mean \"tags\"?",
            "jeep.xml(2): ArcadeCar has no field \"topspeed\"; did you mean \"topSpeed\"?", "jeep.xml(3): \"boddy\" has no shape that could be coloured; did you mean \"body\"?",
            "content.xml(6): there is no node and no template \"quadd\"",
            "content.xml(8): there is no node and no template \"lost\"", "rules.lua(2): ", "rifle.xml(1): Configuration has no field \"amo\"; did you mean \"ammo\"?",
        ];
        // Zip stops at the shorter of the two lists, so the count below is needed to notice a
        // mistake too many or too few.
        Assert.All(expected.Zip(Mods.Mistakes), pair => Assert.StartsWith("- many: " + pair.First, pair.Second));
        Assert.Equal(expected.Length, Mods.Mistakes.Count);
    }

    [Fact]
    public void A_file_that_is_no_pack_costs_one_line()
    {
        GameManager.gameLanguage = "en";
        var folder = Directory.CreateDirectory(Path.Combine(UserFiles.PathOf("Mods"), "torn")).FullName;
        // Plain text under the name of a pack, so that opening it as an archive fails.
        File.WriteAllText(Path.Combine(folder, "torn.tvc"), "no archive");
        OpenMenu();

        Assert.StartsWith($"- torn: Could not load content mod at {Path.Combine(folder, "torn.tvc")}, details: ", Errors);
        // A message ends with a line break, so one break in the text means one message.
        Assert.Equal(1, Errors.Count(letter => letter == '\n'));
    }

    [Fact]
    public void An_author_hears_which_colours_his_model_lacks()
    {
        Startup.MakeServices();
        Loop.Frame(0.02f);
        var folder = Write("Crates", ("content.xml", "<object/>"), ("materials/steel.xml", "<material/>"));
        Directory.CreateDirectory(folder + "/models");
        // Latin1 turns each byte into one character and back, so the binary parts of the model
        // survive being handled as text.
        var model = File.ReadAllText(Content.Find("models/crate.glb")!, Encoding.Latin1);
        // A .glb file states the lengths of its parts, so the new text must be as long as the old
        // one. "palette" has seven letters, "steel" and "brass" have five, and the two spaces
        // after the closing quote make up the difference.
        foreach (var material in new[] { "steel", "brass" })
            File.WriteAllText($"{folder}/models/{material}.glb", model.Replace("\"palette\"", $"\"{material}\"  "), Encoding.Latin1);
        var said = new List<string>();
        // Pack takes the folder around the .tvc folder, passes its messages to said and returns
        // false because one model lacks its material.
        Assert.False(ModPacker.Pack(Path.GetDirectoryName(folder)!, UserFiles.PathOf("Packed"), said.Add));
        // materials/steel.xml was written above and brass has no such file, so brass is named in a
        // single line and steel in none.
        Assert.Equal("  - Crates: models/brass.glb: there is no materials/brass.xml for its material \"brass\"", Assert.Single(said, line => line.Contains("brass")));
        Assert.DoesNotContain(said, line => line.Contains("steel"));
    }
}
