namespace Game;

/// <summary>Tells a dead player when he comes back.</summary>
public static class SpawnCountdownUi
{
    public static void OnDeath() { }
}
