namespace Game;

public sealed partial class GameManager
{
    public static bool IsPaused() => Clock.Scale == 0;

    public static void PauseGame()
    {
        MouseLook.paused = true;
        SetTimeScale(0);
    }

    public static void UnpauseGame()
    {
        MouseLook.paused = false;
        SetTimeScale(1);
        Clock.StepLength = Clock.Scale / 60;
    }

    private static void SetTimeScale(float scale)
    {
        Clock.Scale = scale;
        if (SoundMixer.Find("Effects") is { } effects)
            effects.Pitch = scale;
    }
}
