namespace Game;

/// <summary>Tells a level's maker whether two points are joined.</summary>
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
