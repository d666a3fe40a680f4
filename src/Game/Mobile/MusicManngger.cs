namespace Game;

/// <summary>Plays one of its tracks at a time.</summary>
public sealed class MusicManngger : Component
{
    public List<AudioClip> BGMs = [];

    public void ChangeBgm(int i)
    {
        var source = Get<AudioSource>();
        if (!source || i >= BGMs.Count)
            return;
        source.Clip = BGMs[i];
        source.Play();
    }
}
