namespace Game;

/// <summary>Plays the sound on the same object, at the volume that the player has set for sounds of its kind.</summary>
[ForAuthors("Sounds")]
public sealed class AudioVolume : Component
{
    public OptionSlider.Id optionId;
    /// <summary>Whether the sound starts automatically. Otherwise something else has to play it.</summary>
    public bool autoPlay = true;
    /// <summary>Seconds before the sound starts automatically.</summary>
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
