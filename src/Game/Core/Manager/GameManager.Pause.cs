namespace Game;

/// <summary>Controls the speed of game time, including pauses.</summary>
public sealed partial class GameManager
{
    public const float SLOW_MOTION = 0.2f;

    public static bool IsPaused() => Clock.Scale == 0;

    public static void PauseGame()
    {
        MouseLook.paused = true;
        SetTimeScale(0);
    }

    /// <summary>Ends the pause, unless a screen that pauses the battle is still open.</summary>
    public static void UnpauseGame()
    {
        if (OpenScreens.StopBattle)
            return;
        MouseLook.paused = false;
        SetTimeScale(1);
    }

    /// <summary>
    /// Sets the speed of game time: 1 is normal. Slow motion also lowers the pitch of sounds. While a screen pauses the battle, nobody can let
    /// it go on, not even a script that sets the speed in each frame.
    /// </summary>
    public static void SetTimeScale(float scale)
    {
        if (scale > 0 && OpenScreens.StopBattle)
            return;
        Clock.Scale = scale;
        // A pause needs no physics steps; their length stays as it was for afterwards.
        if (scale > 0)
            Clock.StepLength = scale / 60;
        if (SoundMixer.Find("Effects") is { } effects)
            effects.Pitch = scale;
    }
}
