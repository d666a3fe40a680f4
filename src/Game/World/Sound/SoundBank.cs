namespace Game;

/// <summary>Several recordings of one sound, played one at a time and never the same twice running.</summary>
public class SoundBank : Component
{
    public AudioClip[] clips = [];
    /// <summary>The source that plays the recordings. If none is named, it is the one on the same object.</summary>
    public AudioSource? audioSource;
    [State] public int lastIndex;
    private int originalPriority;
    private float originalVolume = 1;

    protected override void OnStarted() => Start();

    public void Start()
    {
        if (!audioSource)
            audioSource = Get<AudioSource>();
        lastIndex = Dice.Show.Range(0, clips.Length);
        if (!audioSource)
            return;
        audioSource.Output ??= SoundMixer.FindGroup("World");
        (originalPriority, originalVolume) = (audioSource.Priority, audioSource.Volume);
        if (!audioSource.PlayOnAwake)
            return;
        audioSource.Stop();
        PlayRandom();
    }

    public void PlayRandom()
    {
        if (clips.Length == 0)
            return;
        lastIndex = (lastIndex + Dice.Show.Range(1, clips.Length)) % clips.Length;
        PlaySoundBank(lastIndex);
    }

    /// <summary>Plays one of the recordings over whatever still sounds.</summary>
    public void PlaySoundBank(int index)
    {
        if (audioSource && index < clips.Length)
            audioSource.PlayOneShot(clips[index]);
    }

    public void SetPriority(int priority)
    {
        if (audioSource)
            audioSource.Priority = priority;
    }

    public void ResetPriority() => SetPriority(originalPriority);

    /// <summary>Sets the volume, as a share of the source's own.</summary>
    public void SetVolume(float volume)
    {
        if (audioSource)
            audioSource.Volume = originalVolume * volume;
    }

    /// <summary>Like <see cref="SetVolume"/>, but by no more than <paramref name="speed"/> in a second.</summary>
    public void MoveVolume(float targetVolume, float speed)
    {
        if (audioSource)
            audioSource.Volume = Maths.MoveTowards(audioSource.Volume, originalVolume * targetVolume, speed * Clock.FrameTime);
    }

    public bool IsPlaying() => audioSource && audioSource.IsPlaying;
}
