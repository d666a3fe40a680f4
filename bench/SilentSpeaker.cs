namespace Bench;

/// <summary>
/// Plays the game's sound to nobody, at the pace of the frames and on a thread of its own, as a sound device does. Without it no sound
/// would ever end, and the sound library would keep all of them going.
/// </summary>
internal static class SilentSpeaker
{
    private static readonly SemaphoreSlim frames = new(0);

    public static void Open()
    {
        AudioOutput.OpenInMemory();
        Loop.On(Stage.Present, static () => frames.Release());
        new Thread(Play) { IsBackground = true, Name = "Speaker" }.Start();
    }

    private static void Play()
    {
        var sound = new float[48000 / 60 * 2];
        while (true)
        {
            frames.Wait();
            AudioOutput.Render(sound);
        }
    }
}
