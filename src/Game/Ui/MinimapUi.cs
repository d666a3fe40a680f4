namespace Game;

/// <summary>The map in the corner and the marks on it.</summary>
public static class MinimapUi
{
    public static void AddActorBlip(Actor actor) { }
    public static void AddVehicleBlip(Vehicle vehicle) { }
    public static void UpdateSpawnPointButton(SpawnPoint point) { }
}
