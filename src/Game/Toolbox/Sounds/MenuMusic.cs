/*
 * Checks the audio source each frame and, once it is silent, starts the clip at the current index,
 * which then moves on by one.
 */
namespace Game;

/// <summary>Plays pieces of music one after the other, for ever.</summary>
[ForAuthors("Sounds")]
public sealed class MenuMusic : Component
{
    public AudioSource? audio;
    public AudioClip[] clips = [];
    [State] public int index;

    public void Play()
    {
        index = 0;
        PlayNext();
        index = 0;
    }

    protected override void OnFrame()
    {
        if (audio && !audio.IsPlaying)
            PlayNext();
    }

    private void PlayNext()
    {
        if (!audio || clips.Length == 0)
            return;
        audio.PlayOneShot(clips[index]);
        // Wraps round to the start: with three clips, index 2 is followed by 0.
        index = (index + 1) % clips.Length;
    }
}
