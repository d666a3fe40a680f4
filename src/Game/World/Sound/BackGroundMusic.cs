namespace Game;

/// <summary>Lets the source beside it play its music: in the menu from scene to scene, in a level as long as that lasts.</summary>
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
