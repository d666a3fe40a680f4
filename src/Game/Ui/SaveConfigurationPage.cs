namespace Game;

/// <summary>The menu page that saves how a match is set up.</summary>
public static class SaveConfigurationPage
{
    public static string GetFolderPath() => UserFiles.PathOf("GameConfigurations");
}
