namespace Game;

/// <summary>How fast the time of the game goes.</summary>
public sealed partial class GameManager
{
    public const float SLOW_MOTION = 0.2f;

    public static bool IsPaused() => Clock.Scale == 0;

    public static void PauseGame()
    {
        MouseLook.paused = true;
        SetTimeScale(0);
    }

    /// <summary>Lets time go on, unless a screen that is still open stops the battle.</summary>
    public static void UnpauseGame()
    {
        if (OpenScreens.StopBattle)
            return;
        MouseLook.paused = false;
        SetTimeScale(1);
    }

    /// <summary>Sets how fast time goes: 1 is normal speed. Slow motion also lowers the pitch of sounds.</summary>
    public static void SetTimeScale(float scale)
    {
        Clock.Scale = scale;
        // A pause needs no physics steps; their length stays as it was for afterwards.
        if (scale > 0)
            Clock.StepLength = scale / 60;
        if (SoundMixer.Find("Effects") is { } effects)
            effects.Pitch = scale;
    }
}
