namespace Game;

/// <summary>How every program that plays the game begins: the player's, the Director, the benches.</summary>
public static class Startup
{
    /// <summary>
    /// Finds the game's files: beside the program in a published game, else further up in the repository. What is written by hand
    /// stands before what is made by code.
    /// </summary>
    public static void FindContent()
    {
        var folder = new DirectoryInfo(AppContext.BaseDirectory);
        while (!Directory.Exists(Path.Combine(folder.FullName, "made")))
            folder = folder.Parent ?? throw new DirectoryNotFoundException("The game's files are missing. In the repository ./play makes them.");
        Content.AddFolder(Path.Combine(folder.FullName, "made"));
        Content.AddFolder(Path.Combine(folder.FullName, "content"));
    }

    /// <summary>Starts as a player does: from the first scene.</summary>
    public static void Launch()
    {
    }
}
