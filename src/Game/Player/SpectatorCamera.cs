namespace Game;

/// <summary>The free view of somebody who only watches.</summary>
public sealed class SpectatorCamera : Component
{
    public static SpectatorCamera? instance;

    protected override void OnCreated() => instance = this;

    [ResetsStatics]
    private static void Reset() => instance = null;
}
