namespace Game;

/// <summary>A sound that never ends, chosen by the author of a map.</summary>
public sealed class MeAudioSource : Component, IPropertyChangeNotify
{
    public AudioAsset audioClip;
    [Range(0, 1)] public float volume = 1;
    public float minDistance = 1, maxDistance = 500;

    public void OnPropertyChanged()
    {
        var source = Get<AudioSource>();
        if (!source)
            source = Object.Add<AudioSource>();
        if (source.Clip != audioClip.audioClip)
            source.Stop();      // the sound that was chosen before
        (source.Clip, source.Volume, source.MinDistance, source.MaxDistance) = (audioClip.audioClip, volume, minDistance, maxDistance);
        source.Loop = source.PlayOnAwake = true;
        if (source.Clip is not null && !source.IsPlaying && Object.IsActive)
            source.Play();
    }

    protected override void OnCreated() => OnPropertyChanged();
}
