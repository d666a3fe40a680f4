namespace Game;

/// <summary>
/// Plays the music of the <c>AudioSource</c> on the same object. In the menu the music continues from scene to scene; in a level it ends with
/// the level.
/// </summary>
[ForAuthors("Sounds")]
public sealed class BackGroundMusic : Component
{
    public static BackGroundMusic? instance;

    public AudioClip[] BGMs = [];
    [State] public AudioSource? audioSource;

    protected override void OnStarted()
    {
        instance = this;
        if (!GameManager.instance || !GameManager.IsIngame())
            Scenes.Keep(Object);
        audioSource = Get<AudioSource>();
        if (audioSource)
            audioSource.Play();
    }

    protected override void OnDestroyed()
    {
        if (instance == this)
            instance = null;
    }

    public void ChangeBgm(int i)
    {
        if (!audioSource || (uint)i >= (uint)BGMs.Length)
            return;
        audioSource.Clip = BGMs[i];
        audioSource.Play();
    }
}
