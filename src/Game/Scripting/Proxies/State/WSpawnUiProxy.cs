namespace Game;

/// <summary>The screen on which the player chooses his weapons and the place where he spawns.</summary>
[Proxy("SpawnUi")]
public static class WSpawnUiProxy
{
    public static bool isOpen => LoadoutUi.IsOpen();
    public static bool hasBeenOpen => LoadoutUi.HasBeenOpen();
    public static bool hasBeenClosed => LoadoutUi.HasBeenClosed();
    public static void Open() => LoadoutUi.Show(false);
    public static void OpenBattlePlan() => LoadoutUi.Show(true);
    public static void Close() => LoadoutUi.Hide();
    public static void SetLoadoutVisible(bool visible) => LoadoutUi.instance!.SetLoadoutVisible(visible);
    public static void SetMinimapVisible(bool visible) => LoadoutUi.instance!.SetMinimapVisible(visible);
    /// <summary>Shows the script's own object in place of the choice of weapons; nil brings the usual one back.</summary>
    public static void SetLoadoutOverride(SceneObject? loadout) => LoadoutUi.instance!.SetLoadoutOverride(loadout);
    /// <summary>Shows the script's own object in place of the map; nil brings the map back. What is shown beside it stays.</summary>
    public static void SetMinimapOverride(SceneObject? minimap) => LoadoutUi.instance!.SetMinimapOverride(minimap);
}
