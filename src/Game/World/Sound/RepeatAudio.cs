namespace Game;

/// <summary>Plays the source on the same object again and again: a bell, a far train.</summary>
[ForAuthors("Sounds")]
public sealed class RepeatAudio : Component
{
    /// <summary>Seconds until the sound is first played, and then from one time to the next.</summary>
    public float startTime = 1, repeatTime = 30;
    private AudioSource? audio;

    protected override void OnStarted()
    {
        audio = Get<AudioSource>();
        Schedule(nameof(Play), Play, startTime, repeatTime);
    }

    public void Play()
    {
        if (audio)
            audio.Play();
    }
}
