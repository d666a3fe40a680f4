namespace Game;

/// <summary>Starts the sound on the same object, as loud as the player wants sounds of that kind.</summary>
[ForAuthors("Sounds")]
public sealed class AudioVolume : Component
{
    public OptionSlider.Id optionId;
    /// <summary>Whether the sound starts by itself. Otherwise it waits until something else plays it.</summary>
    public bool autoPlay = true;
    /// <summary>Seconds before the sound starts by itself.</summary>
    public float autoPlayDelay;

    protected override void OnStarted()
    {
        var source = Get<AudioSource>();
        if (source)
            source.Volume *= Math.Clamp(Preferences.Get("s_" + optionId, 1f), 0, 1);
        if (autoPlay)
            Schedule(nameof(Play), Play, autoPlayDelay);
    }

    public void Play()
    {
        var source = Get<AudioSource>();
        if (source)
            source.Play();
    }
}
