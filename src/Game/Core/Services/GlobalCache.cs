namespace Game;

/// <summary>Keeps the main camera and other objects that are needed in every frame, so that they are searched for only once.</summary>
public static class GlobalCache
{
    private static Camera? mainCamCache;
    private static int foundAt;

    public static readonly GameOjbectPoolLite bloodParticle = new(30);

    public static Camera? mainCameraCache
    {
        get
        {
            if (Clock.Frame != foundAt || !mainCamCache)
                (mainCamCache, foundAt) = (Camera.Main, Clock.Frame);
            return mainCamCache;
        }
    }

    public static void CleanWhenLevelChanged() => bloodParticle.Clean();

    [ResetsStatics]
    private static void Reset()
    {
        bloodParticle.Clean();
        (mainCamCache, foundAt) = (null, 0);
    }
}
