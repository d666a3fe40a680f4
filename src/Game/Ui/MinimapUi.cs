/*
 * Accepts calls to add marks, repaint spawn buttons or pin the map without acting on them, and
 * answers queries with fixed values.
 */
namespace Game;

/// <summary>The map in the corner and the marks on it.</summary>
public sealed class MinimapUi : Component
{
    public static MinimapUi? instance;

    public static void AddActorBlip(Actor actor) { }
    public static void AddVehicleBlip(Vehicle vehicle) { }
    public static void UpdateSpawnPointButton(SpawnPoint point) { }
    public static void UpdateSpawnPointButtons() { }
    /// <summary>
    /// Callers get null here whatever was chosen, so they need their own choice of spawn point.
    /// </summary>
    public static SpawnPoint? SelectedSpawnPoint() => null;
    public static void SetPlayerCanSelectSpawnPoint(bool active) { }
    public static bool DrawObjectiveMarkersOnMinimap() => false;
    public static void PinToStrategyScreen() { }
    public static void PinToLoadoutScreen() { }
    public static void PinToIngameScreen() { }
}
