namespace Game;

/// <summary>
/// Plays the sound on the same object some seconds after each time that the object is switched on: thunder after the lightning.
/// </summary>
[ForAuthors("Sounds")]
public sealed class PlayAudioAfterDelay : Component
{
    /// <summary>Seconds until the sound is played.</summary>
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
