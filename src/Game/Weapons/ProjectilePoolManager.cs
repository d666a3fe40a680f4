namespace Game;

/// <summary>Keeps shots for use again, so that firing makes no garbage.</summary>
public sealed class ProjectilePoolManager : Component
{
    public static ProjectilePoolManager? instance;

    protected override void OnCreated() => instance = this;

    /// <summary>Fills the pools for all that the two teams may fire.</summary>
    public void InitializePools(GameInfoContainer gameInfo) { }

    [ResetsStatics]
    private static void Reset() => instance = null;
}
