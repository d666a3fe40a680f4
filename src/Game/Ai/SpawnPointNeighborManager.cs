namespace Game;

/// <summary>Knows which spawn points are neighbours, and whether by land or by water.</summary>
public sealed class SpawnPointNeighborManager : Component
{
    public static SpawnPointNeighborManager? instance;

    protected override void OnCreated() => instance = this;

    public void StartGame() { }
    public static bool HasLandConnection(SpawnPoint? a, SpawnPoint? b) => true;
    public static bool HasWaterConnection(SpawnPoint? a, SpawnPoint? b) => false;

    [ResetsStatics]
    private static void Reset() => instance = null;
}
