namespace Game;

/// <summary>Makes a source as loud as the player wants its kind, and starts it.</summary>
public sealed class AudioVolume : Component
{
    public OptionSlider.Id optionId;
    public bool autoPlay = true;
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
