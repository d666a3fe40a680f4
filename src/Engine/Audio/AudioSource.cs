namespace Engine;

public enum Rolloff
{
    /// <summary>
    /// Sounds get quieter with the distance, quickly at first, then more and more slowly. That is a little gentler than in reality, so that
    /// distant fights are still heard while near ones are not too loud.
    /// </summary>
    Natural,
    /// <summary>Sounds get evenly quieter, down to nothing at the maximum distance.</summary>
    Linear,
}

/// <summary>Plays sounds from a place in the scene.</summary>
[UsedAgain]
public sealed class AudioSource : Component
{
    /// <summary>Seconds over which a loop of shots fades out after its end, see <see cref="IsRow"/>.</summary>
    internal const float RowEnd = 0.12f;
    private const float SpeedOfSound = 343, Fall = 0.65f;
    /// <summary>
    /// The greatest speed, in metres a second, at which a source can come nearer. One that seems faster was put somewhere else at once, so
    /// its movement doesn't change the pitch.
    /// </summary>
    private const float FastestApproach = 250;
    private readonly List<Voice> voices = [];
    private Voice? main;

    public AudioClip? Clip { get; set; }
    public bool Loop { get; set; }
    public bool Mute { get; set; }
    public bool PlayOnAwake { get; set; } = true;
    public float Volume { get; set; } = 1;
    public float Pitch { get; set; } = 1;
    /// <summary>Which sounds are heard when there are too many: 0 is the most important, 256 the least.</summary>
    public int Priority { get; set; } = 128;
    /// <summary>How much the position of the source counts: at 1 the sound comes from there, at 0 it is the same everywhere.</summary>
    public float SpatialBlend { get; set; } = 1;
    /// <summary>From which side a sound without a position is heard: −1 is left, 1 right.</summary>
    public float PanStereo { get; set; }
    public float MinDistance { get; set; } = 1;
    public float MaxDistance { get; set; } = 500;
    public Rolloff Rolloff { get; set; }
    public SoundGroup? Output { get; set; }
    /// <summary>
    /// Whether sounds take time to reach the listener, so that they are heard later from far away. Loops never do, unless
    /// <see cref="IsRow"/> is set.
    /// </summary>
    public bool Travels { get; set; } = true;
    /// <summary>Whether the loop is really a row of single sounds, such as shots: from far away it then begins and ends late, as each of them would.</summary>
    public bool IsRow { get; set; }
    public bool IgnoreListenerPause { get; set; }
    public bool IgnoreListenerVolume { get; set; }

    public bool IsPlaying
    {
        get
        {
            foreach (var voice in voices)
                if (!voice.Paused && !voice.Ended && !voice.IsLeaving)
                    return true;
            return false;
        }
    }

    /// <summary>How many seconds of the clip have been played.</summary>
    public float Time
    {
        get => main is { Ended: false } voice ? (float)Math.Max(0, voice.Time) : 0;
        set { if (main is { Ended: false } voice) AudioOutput.Seek(voice, Math.Max(0, value)); }
    }

    public int TimeSamples
    {
        get => Clip is { } clip ? (int)(Time * clip.Rate) : 0;
        set { if (Clip is { } clip) Time = (float)value / clip.Rate; }
    }

    /// <summary>Plays the clip from its beginning; if it plays already, it starts again.</summary>
    public void Play(float delay = 0)
    {
        Stop(main);
        main = Clip is { } clip ? Begin(clip, 1, Loop, delay) : null;
    }

    /// <summary>Changes to another clip, or to silence, by a cross-fade.</summary>
    public void FadeTo(AudioClip? clip, float seconds)
    {
        var old = main is { Ended: false } ? main : null;
        Clip = clip;
        main = clip is null ? null : Begin(clip, 1, Loop, 0);
        if (old is null)
            return;
        var change = 1 / Math.Max(seconds, 0.01f);
        old.Change = -change;
        if (main is not null)
            (main.Level, main.Change) = (0, change);
    }

    /// <summary>Plays a clip together with whatever the source plays already.</summary>
    public void PlayOneShot(AudioClip? clip, float volumeScale = 1)
    {
        if (clip is not null)
            Begin(clip, volumeScale, loops: false, 0);
    }

    public void Pause() => SetPaused(true);

    public void UnPause() => SetPaused(false);

    public void Stop()
    {
        for (var i = voices.Count - 1; i >= 0; i--)
            Stop(voices[i]);
        main = null;
    }

    /// <summary>Plays a sound at a point of the world, where no object has a source of its own.</summary>
    public static void PlayAt(AudioClip clip, Vector3 position, float volume = 1, SoundGroup? output = null)
    {
        var place = new SceneObject("Sound");
        place.Transform.Position = position;
        var source = place.Add(new AudioSource { Volume = volume, Output = output, PlayOnAwake = false });
        source.PlayOneShot(clip);
        source.Schedule("end", place.Destroy, clip.Length + 2);
    }

    /// <summary>Gives the samples that the source plays now, −1 to 1, for drawing them.</summary>
    public void GetOutputData(Span<float> samples)
    {
        samples.Clear();
        if (main is not { Ended: false, Time: >= 0 } voice)
            return;
        var clip = voice.Clip;
        var at = (int)(voice.Time * clip.Rate) * clip.Channels;
        for (var i = 0; i < samples.Length && at + i * clip.Channels < clip.Samples.Length; i++)
            samples[i] = clip.Samples[at + i * clip.Channels] / 32768f * Volume;
    }

    protected override void OnEnabled()
    {
        if (PlayOnAwake && Clip is not null)
            Play();
    }

    protected override void OnDisabled()
    {
        foreach (var voice in voices)
            AudioOutput.End(voice);
        voices.Clear();
        main = null;
    }

    internal void Forget(Voice voice)
    {
        voices.Remove(voice);
        if (ReferenceEquals(main, voice))
            main = null;
    }

    /// <summary>Works out how loud, how high and from where the listener hears a voice right now.</summary>
    internal void Hear(Voice voice, Transform? ears)
    {
        var (gain, pitch, treble) = (Output ?? SoundMixer.Usual)?.Effect ?? (1, 1, 1);
        voice.Pitch = Math.Max(0, Pitch * pitch);
        voice.Gain = Mute ? 0 : gain * Math.Max(0, voice.Lag > 0 ? voice.Volume : Volume) * voice.Scale * MathF.Sqrt(voice.Level) * (IgnoreListenerVolume ? 1 : AudioListener.Volume);
        voice.Treble = treble;
        voice.Spread = 0;
        if (SpatialBlend <= 0 || !ears)
        {
            voice.Place = new Vector3(PanStereo, 0, 1 - MathF.Abs(PanStereo));
            return;
        }
        var way = Transform.PassingPosition - ears.Position;
        var distance = way.Length();
        voice.Place = distance < 0.01f ? Vector3.UnitZ : ears.ToLocalDirection(way / distance);
        voice.Spread = 1 - Math.Min(SpatialBlend, distance / Math.Max(MinDistance, 0.01f));
        voice.Gain *= Maths.Lerp(1, Loudness(distance), SpatialBlend);
        voice.Treble *= Maths.Lerp(1, MathF.Exp(-distance / 350), SpatialBlend);    // air takes away the high tones first
        voice.Pitch *= Maths.Lerp(1, Doppler(voice, distance), SpatialBlend);
    }

    /// <summary>The change of pitch caused by movement: higher while the source comes nearer, lower while it goes away.</summary>
    private static float Doppler(Voice voice, float distance)
    {
        var seconds = Clock.UnscaledFrameTime;
        if (voice.Distance >= 0 && seconds > 0)
        {
            var approach = (voice.Distance - distance) / seconds;
            if (MathF.Abs(approach) < FastestApproach)
                voice.Approach = Maths.Lerp(voice.Approach, approach, Math.Min(1, 12 * seconds));
        }
        voice.Distance = distance;
        return SpeedOfSound / (SpeedOfSound - voice.Approach);
    }

    private float Loudness(float distance)
    {
        if (distance <= MinDistance)
            return 1;
        if (distance >= MaxDistance)
            return 0;
        var linear = 1 - (distance - MinDistance) / (MaxDistance - MinDistance);
        return Rolloff == Rolloff.Linear ? linear : MathF.Pow(MinDistance / distance, Fall) * Math.Min(1, linear * 4);   // fades out over the last quarter of the range
    }

    private Voice? Begin(AudioClip clip, float scale, bool loops, float delay)
    {
        if (!IsActiveAndEnabled)
            return null;
        var way = Travels && (!loops || IsRow) && SpatialBlend > 0 && AudioListener.Current is { IsAlive: true } listener
            ? Vector3.Distance(listener.Transform.Position, Transform.Position) / SpeedOfSound * SpatialBlend : 0;
        var voice = AudioOutput.Begin(this, clip, scale, loops, delay + way);
        if (loops)
            (voice.Lag, voice.Volume) = (way, Volume);
        voices.Add(voice);
        return voice;
    }

    private void Stop(Voice? voice)
    {
        if (voice is null || voice.IsLeaving)
            return;
        if (voice.Lag > 0)
        {
            (voice.IsLeaving, voice.EndsIn) = (true, voice.Lag);
            return;
        }
        AudioOutput.End(voice);
        Forget(voice);
    }

    private void SetPaused(bool paused)
    {
        foreach (var voice in voices)
            voice.Paused = paused;
    }
}
