namespace Game;

/// <summary>Plays one of its tracks at a time. Looped music fades from one track to the next; short jingles begin at once.</summary>
public sealed class MusicManngger : Component
{
    /// <summary>The number that stands for no track at all.</summary>
    public const int SILENCE = -1;
    private const float CHANGE_TIME = 2.5f;

    public List<AudioClip> BGMs = [];

    public void ChangeBgm(int i)
    {
        var source = Get<AudioSource>();
        if (!source || i >= BGMs.Count)
            return;
        if (source.Loop)
        {
            var next = i == SILENCE ? null : BGMs[i];
            if (source.IsPlaying && ReferenceEquals(source.Clip, next))
                return;     // the title's music goes on in the menu without a break
            source.FadeTo(next, CHANGE_TIME);
            return;
        }
        source.Clip = BGMs[i];
        source.Play();
    }
}
