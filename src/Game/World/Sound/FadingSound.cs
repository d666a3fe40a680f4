namespace Game;

/// <summary>Base class of looped sounds whose volume follows something else, such as the speed of a vehicle.</summary>
public abstract class FadingSound : Component
{
    /// <summary>The greatest volume of the sound: the one that its source had at first.</summary>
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

    /// <summary>How loud the sound should be now, 0 to 1.</summary>
    protected abstract float Share();
    /// <summary>The most by which the volume changes in a second.</summary>
    protected virtual float Haste => 1;
}
