namespace Game;

/// <summary>Lets a looped sound come and go with what happens around it.</summary>
public abstract class FadingSound : Component
{
    /// <summary>The source's own volume.</summary>
    [State] public float maxVolume = 1;
    private AudioSource? audio;

    protected override void OnCreated()
    {
        audio = Get<AudioSource>();
        if (!audio)
            return;
        maxVolume = audio.Volume;
        audio.Volume = 0;
        audio.Stop();
    }

    protected override void OnFrame()
    {
        if (!audio)
            return;
        audio.Volume = Maths.MoveTowards(audio.Volume, maxVolume * Share(), Clock.FrameTime * Haste);
        if (audio.Volume > 0 && !audio.IsPlaying)
            audio.Play();
        else if (audio.Volume == 0 && audio.IsPlaying)
            audio.Stop();
    }

    /// <summary>How much of it should be heard now, 0 to 1.</summary>
    protected abstract float Share();
    /// <summary>Most by which its volume changes in a second.</summary>
    protected virtual float Haste => 1;
}
