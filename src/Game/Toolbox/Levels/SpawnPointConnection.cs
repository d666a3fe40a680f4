namespace Game;

/// <summary>Writes into the log whether soldiers can go from one point of a level to another, by land and by water.</summary>
[ForAuthors("Levels")]
public sealed class SpawnPointConnection : Component
{
    public SpawnPoint? a, b;

    protected override void OnStarted() => Schedule(nameof(Test), Test, 0.1f);

    private void Test()
    {
        Log.Info($"Connection test {(a ? a.Name : "")} to {(b ? b.Name : "")})");
        Log.Info($"Land? {SpawnPointNeighborManager.HasLandConnection(a, b)}");
        Log.Info($"Water? {SpawnPointNeighborManager.HasWaterConnection(a, b)}");
    }
}
