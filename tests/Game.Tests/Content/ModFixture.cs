namespace Game.Tests;

/// <summary>The menu, with mods that a test has written into the player's folder.</summary>
public abstract class ModFixture : FreshGame
{
    protected static ModManager Mods => ModManager.instance;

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
