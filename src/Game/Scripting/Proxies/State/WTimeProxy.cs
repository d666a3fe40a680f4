namespace Game;

/// <summary>The clocks of the game, in seconds.</summary>
[Proxy("Time")]
public static class WTimeProxy
{
    public static float time => Clock.Time;
    /// <summary>Goes on in a pause.</summary>
    public static float unscaledTime => Clock.UnscaledTime;
    public static float timeSinceLevelLoad => GameManager.ElapsedGameTime();
    /// <summary>Length of this frame: multiply speeds by it.</summary>
    public static float deltaTime => Clock.FrameTime;
    public static float unscaledDeltaTime => Clock.UnscaledFrameTime;
    public static float fixedDeltaTime => Clock.StepLength;

    /// <summary>1 is usual, 0.5 is half as fast, 0 stands still, 100 is the most. A look into the menu ends it.</summary>
    public static float timeScale { get => Clock.Scale; set => GameManager.SetTimeScale(value); }
}
