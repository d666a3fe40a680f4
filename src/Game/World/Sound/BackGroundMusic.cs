namespace Game;

/// <summary>Music that goes on from scene to scene.</summary>
public sealed class BackGroundMusic : Component
{
    public static BackGroundMusic? instance;

    public AudioClip[] BGMs = [];
    [State] public AudioSource? audioSource;

    protected override void OnStarted()
    {
        instance = this;
        Scenes.Keep(Object);
        audioSource = Get<AudioSource>();
        if (audioSource)
            audioSource.Play();
    }

    public void ChangeBgm(int i)
    {
        if (!audioSource || (uint)i >= (uint)BGMs.Length)
            return;
        audioSource.Clip = BGMs[i];
        audioSource.Play();
    }
}
