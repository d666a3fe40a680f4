namespace Game;

/// <summary>The view over a level before the player is in it.</summary>
public sealed class SceneryCamera : Component
{
    public static SceneryCamera? instance;

    protected override void OnCreated() => instance = this;

    public static void StartRendering() => Switch(true);
    public static void StopRendering() => Switch(false);

    private static void Switch(bool on)
    {
        var camera = instance ? instance.Get<Camera>() : null;
        if (camera)
            camera.Enabled = on;
    }

    [ResetsStatics]
    private static void Reset() => instance = null;
}
