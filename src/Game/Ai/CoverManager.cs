namespace Game;

/// <summary>Finds cover in the level.</summary>
public sealed class CoverManager : Component
{
    public static CoverManager? instance;

    public CoverPoint[] coverPoints = [];

    protected override void OnCreated() => instance = this;

    public void StartGame() { }

    /// <summary>Whether a place has so much cover around it that men fight at close quarters there.</summary>
    public static bool IsInCqcCell(Vector3 position) => false;

    [ResetsStatics]
    private static void Reset() => instance = null;
}
