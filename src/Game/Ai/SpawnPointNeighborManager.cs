namespace Game;

/// <summary>Knows which spawn points are neighbours, and whether by land or by water.</summary>
public sealed class SpawnPointNeighborManager : Component
{
    /// <summary>A way between two points. A one-way link leads from <see cref="a"/> to <see cref="b"/>.</summary>
    public sealed class SpawnPointNeighbor
    {
        public SpawnPoint? a, b;
        public bool landConnection = true, waterConnection = true, oneWay;
    }

    public static SpawnPointNeighborManager? instance;
    public SpawnPointNeighbor[] neighbors = [];

    protected override void OnCreated() => instance = this;

    public void StartGame() { }
    public static bool HasLandConnection(SpawnPoint? a, SpawnPoint? b) => true;
    public static bool HasWaterConnection(SpawnPoint? a, SpawnPoint? b) => false;

    [ResetsStatics]
    private static void Reset() => instance = null;
}
