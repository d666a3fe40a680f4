namespace Game;

/// <summary>A sound that grows with the speed of a body: wind, rushing water.</summary>
public sealed class SpeedSound : Component
{
    /// <summary>Metres a second below which nothing is heard, and from which on all is.</summary>
    public float minSpeed = 5, maxSpeed = 10;
    /// <summary>The source's own volume.</summary>
    [State] public float maxVolume = 1;
    private Rigidbody? rigidbody;
    private AudioSource? audio;

    protected override void OnCreated()
    {
        rigidbody = GetInParents<Rigidbody>();
        audio = Get<AudioSource>();
        if (!audio)
            return;
        maxVolume = audio.Volume;
        audio.Volume = 0;
        audio.Stop();
    }

    protected override void OnFrame()
    {
        if (!audio || !rigidbody)
            return;
        var target = maxVolume * Math.Clamp((rigidbody.Velocity.Length() - minSpeed) / (maxSpeed - minSpeed), 0, 1);
        audio.Volume = Maths.MoveTowards(audio.Volume, target, Clock.FrameTime);
        if (audio.Volume > 0 && !audio.IsPlaying)
            audio.Play();
        else if (audio.Volume == 0 && audio.IsPlaying)
            audio.Stop();
    }
}
