namespace Game;

/// <summary>The clocks of the game, in seconds.</summary>
[Proxy("Time")]
public static class WTimeProxy
{
    public static float time => Clock.Time;
    /// <summary>Seconds on a clock that goes on while the game is paused.</summary>
    public static float unscaledTime => Clock.UnscaledTime;
    public static float timeSinceLevelLoad => GameManager.ElapsedGameTime();
    /// <summary>Seconds that this frame takes: multiply speeds by it.</summary>
    public static float deltaTime => Clock.FrameTime;
    public static float unscaledDeltaTime => Clock.UnscaledFrameTime;
    public static float fixedDeltaTime => Clock.StepLength;

    /// <summary>
    /// How fast time passes: 1 is usual, 0.5 half as fast, 0 stands still, 100 is the most. It cannot be changed while the menu is
    /// open, and is 1 afterwards.
    /// </summary>
    public static float timeScale { get => Clock.Scale; set => GameManager.SetTimeScale(value); }
}
