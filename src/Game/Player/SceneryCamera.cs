namespace Game;

/// <summary>The view over a level before the player is in it.</summary>
public sealed class SceneryCamera : Component
{
    public static SceneryCamera? instance;

    protected override void OnCreated() => instance = this;

    [ResetsStatics]
    private static void Reset() => instance = null;
}
