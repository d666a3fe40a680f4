namespace Game.Tests;

/// <summary>The menu, with mods that a test has written into the player's folder.</summary>
public abstract class ModFixture : FreshGame
{
    protected const string rifle = "<object from=\"prefabs/weapons/rifle\"/>";

    protected static ModManager Mods => ModManager.instance;
    protected static string Errors => LoadContentDialog.instance!.errorText!.Value;

    protected ModFixture()
    {
        Content.AddGameFolders();
        UserFiles.Open(Directory.CreateTempSubdirectory("mods").FullName);
    }

    /// <summary>A mod whose pack is still a folder; each file as its name and its text.</summary>
    protected static string Write(string mod, params (string Name, string Text)[] files)
    {
        var folder = Path.Combine(UserFiles.PathOf("Mods"), mod, mod + ".tvc");
        foreach (var (name, text) in files)
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(folder, name))!);
            File.WriteAllText(Path.Combine(folder, name), text);
        }
        return folder;
    }

    /// <summary>A mod without a mistake that brings one thing of each kind.</summary>
    protected static void WriteWholeMod() => Write("whole",
        ("content.xml", """
            <object>
              <RequireGameVersion version="20"/>
              <WeaponContentMod><weaponEntries><item name="OWN RIFLE" template="rifle"/></weaponEntries></WeaponContentMod>
              <VehicleContentMod jeep="jeep"/>
              <ActorSkinContentMod><skins><item name="Straw"><characterSkin materials="materials/palette"/></item></skins></ActorSkinContentMod>
              <MutatorContentMod><mutators><item name="Rules" mutatorPrefab="rules"/></mutators></MutatorContentMod>
            </object>
            """),
        ("rifle.xml", rifle), ("jeep.xml", "<object from=\"prefabs/vehicles/jeep\"><ArcadeCar name=\"OWN JEEP\"/></object>"), ("rules.xml", "<object/>"));

    /// <summary>Starts the game and waits until all mods are read.</summary>
    protected static void OpenMenu()
    {
        Startup.MakeServices();
        Loop.Frame(0.02f);
        Scenes.Load("Menu");
        Finish();
    }

    protected static void Finish()
    {
        do
            Loop.Frame(0.02f);
        while (!Mods.contentHasFinishedLoading);
        Loop.Frame(0.02f);
    }
}
