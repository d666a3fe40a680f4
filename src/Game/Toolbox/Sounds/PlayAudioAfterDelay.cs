namespace Game;

/// <summary>Plays the source beside it some seconds after each time that it is switched on.</summary>
public sealed class PlayAudioAfterDelay : Component
{
    public float delay;

    protected override void OnEnabled() => Schedule(nameof(Play), Play, delay);
    protected override void OnDisabled() => Cancel(nameof(Play));

    public void Play()
    {
        var source = Get<AudioSource>();
        if (source)
            source.Play();
    }
}
