/*
 * Plays a short noise through one source and one listener and measures the samples that come out.
 * The constructor resets the engine and opens an output in memory, so the tests pull the sound
 * themselves: Loop.Frame moves the game on, then AudioOutput.Render fetches the stretch that
 * belongs to it. Listen sums up loudness and sharpness over such frames, and FirstSoundAfter finds
 * when the sound arrives. Some tests need no samples and read the source's own time or state.
 */
namespace Engine.Tests;

/// <summary>What a listener hears, rendered into memory.</summary>
[Collection("Sound device")]
public sealed class AudioTests : IDisposable
{
    private readonly AudioClip noise = MakeNoise(0.5f);
    private readonly AudioSource source;

    public AudioTests()
    {
        Statics.ResetAll();
        Content.AddGameFolders();
        AudioOutput.OpenInMemory();
        new SceneObject("Ears").Add<AudioListener>();
        source = new SceneObject("Gun").Add(new AudioSource { PlayOnAwake = false, MinDistance = 5 });
    }

    public void Dispose() => Statics.ResetAll();

    [Fact]
    public void A_sound_to_the_right_is_louder_on_the_right()
    {
        source.Transform.Position = new Vector3(5, 0, 1);
        var (left, right, _) = Listen();
        Assert.True(right > left * 1.5, $"left {left}, right {right}");
    }

    /// <summary>The second file is the first with a last page that speaks of twelve days.</summary>
    [Fact]
    public void A_small_file_cannot_fill_the_memory()
    {
        var folder = Path.Combine(AppContext.BaseDirectory, "Audio");
        var tone = AudioClip.Read(Path.Combine(folder, "tone.ogg"));
        Assert.Equal((0.2f, 1600), (tone.Length, tone.Samples.Length));
        Assert.InRange(tone.Samples.Max(), 15000, 20000);
        // The claimed length must be refused with an exception rather than believed and given
        // memory.
        Assert.Throws<InvalidDataException>(() => AudioClip.Read(Path.Combine(folder, "endless.ogg")));
    }

    [Fact]
    public void A_wall_takes_the_high_tones()
    {
        source.Transform.Position = new Vector3(0, 0, 5);
        var clear = Listen();
        SoundMixer.Load("sounds/mixers.xml");
        source.Output = SoundMixer.FindGroup("CombatMuffled");
        Assert.NotNull(source.Output);
        var muffled = Listen();
        // Harshness is relative to loudness, so a sound that is merely quieter would not pass.
        Assert.True(muffled.Harshness < clear.Harshness * 0.7, $"clear {clear.Harshness}, muffled {muffled.Harshness}");
    }

    /// <summary>
    /// Sound covers 340 m in a second, so 170 m take 0.5 s and 3 m about 0.01 s. The margins leave
    /// room for a few frames of 1/60 s.
    /// </summary>
    [Theory]
    [InlineData(3, 0)]
    [InlineData(170, 0.5)]
    public void A_sound_needs_time_for_its_way(float distance, double seconds)
    {
        source.Transform.Position = new Vector3(0, 0, distance);
        source.PlayOneShot(noise);
        var heard = FirstSoundAfter();
        Assert.InRange(heard, seconds - 0.04, seconds + 0.06);
    }

    [Theory]
    [InlineData(-1, true)]
    [InlineData(1, false)]
    public void What_comes_sounds_higher_than_what_goes(float direction, bool isHigher)
    {
        source.Clip = noise;
        source.Loop = true;
        source.Transform.Position = new Vector3(0, 0, 200);
        source.Play();
        // One second of flight at 90 m/s comes first, so that the sound has arrived and the change
        // of pitch is under way before anything is measured.
        for (var frame = 0; frame < 60; frame++)
        {
            source.Transform.Position += Vector3.UnitZ * direction * 90 / 60;
            Loop.Frame(1 / 60.0);
        }
        // The next 12 frames last 0.2 s. By the usual formula, with sound at 340 m/s, the clip
        // advances 0.2 * 340 / 250 = 0.27 s when coming and 0.2 * 340 / 430 = 0.16 s when going;
        // the limits below lie between these and 0.2.
        source.Time = 0;
        for (var frame = 0; frame < 12; frame++)
        {
            source.Transform.Position += Vector3.UnitZ * direction * 90 / 60;
            Loop.Frame(1 / 60.0);
        }
        Assert.Equal(isHigher, source.Time > 0.24f);
        Assert.Equal(!isHigher, source.Time < 0.17f);
    }

    /// <summary>An engine at full speed, on a device that fetches long stretches: some versions of the sound library end the game there.</summary>
    [Fact]
    public void A_loop_can_be_played_much_faster()
    {
        source.Transform.Position = Vector3.UnitZ;
        (source.Clip, source.Loop, source.Pitch) = (noise, true, 8);
        source.Play();
        var stretch = new float[1024 * 2];
        for (var frame = 0; frame < 900; frame++)
        {
            Loop.Frame(1 / 60.0);
            AudioOutput.Render(stretch);
        }
        // Only the last stretch is looked at: after 15 s the loop must still be sounding.
        Assert.Contains(stretch, sample => MathF.Abs(sample) > 0.01f);
    }

    [Fact]
    public void The_end_of_a_sound_is_the_same_with_and_without_a_device()
    {
        var ends = new int[2];
        for (var run = 0; run < 2; run++)
        {
            source.Transform.Position = Vector3.UnitZ;
            source.PlayOneShot(noise);
            // Nothing is rendered here, so the end has to follow from the frames alone. The limit
            // of 200 keeps a sound that never ends from hanging the test.
            for (; source.IsPlaying && ends[run] < 200; ends[run]++)
                Loop.Frame(1 / 60.0);
            // This takes the device away for the second run.
            AudioOutput.Close();
        }
        Assert.Equal(ends[0], ends[1]);
        // The noise lasts 0.5 s, which is 30 frames.
        Assert.InRange(ends[0], 29, 33);
    }

    [Fact]
    public void Many_sounds_leave_the_important_ones_their_place()
    {
        for (var i = 0; i < 300; i++)
        {
            var other = new SceneObject("Other").Add(new AudioSource { PlayOnAwake = false, Priority = 200, Volume = 0.001f + 0.01f });
            other.PlayOneShot(noise);
        }
        // Here 0 ranks before the 200 of the others, so the source must be heard although 300
        // sounds began earlier.
        source.Priority = 0;
        source.Transform.Position = new Vector3(5, 0, 0);
        var (left, right, _) = Listen();
        Assert.True(right > left * 1.2, $"left {left}, right {right}");
        Assert.Equal(0, Log.FailureCount);
    }

    [Fact]
    public void A_snapshot_glides_in_real_time()
    {
        SoundMixer.Load("sounds/mixers.xml");
        var mixer = SoundMixer.Find("Effects")!;
        // Game time stands still, so only real time can move the glide; 30 frames are half of its
        // second.
        Clock.Scale = 0;
        mixer.TransitionTo("Deaf", 1);
        for (var i = 0; i < 30; i++)
            Loop.Frame(1 / 60.0);
        Assert.InRange(mixer.Groups["Ingame"].Volume, -4, -3);
        mixer.TransitionTo("Default", 0);
        // A transition of 0 s takes effect at once, without a frame in between.
        Assert.Equal(0, mixer.Groups["Ingame"].Volume);
    }

    /// <summary>
    /// Plays the noise for 24 frames, 0.4 s of its 0.5, so that it sounds to the end of the
    /// measurement. Samples alternate between left and right, and change adds up the steps from one
    /// right sample to the next, which are larger the more high tones there are. With silence the
    /// last value is 0/0, NaN, and comparisons with it fail.
    /// </summary>
    private (double Left, double Right, double Harshness) Listen()
    {
        source.PlayOneShot(noise);
        double left = 0, right = 0, change = 0;
        for (var frame = 0; frame < 24; frame++)
        {
            Loop.Frame(1 / 60.0);
            var sound = AudioOutput.Render(1 / 60f);
            for (var i = 2; i < sound.Length; i += 2)
            {
                left += Math.Abs(sound[i]);
                right += Math.Abs(sound[i + 1]);
                change += Math.Abs(sound[i + 1] - sound[i - 1]);
            }
        }
        source.Stop();
        // The stopped sound is flushed out here, so that a second call does not measure its
        // remains.
        Loop.Frame(1 / 60.0);
        AudioOutput.Render(0.1f);
        return (left, right, change / right);
    }

    private static double FirstSoundAfter()
    {
        for (var frame = 0; frame < 120; frame++)
        {
            Loop.Frame(1 / 60.0);
            if (AudioOutput.Render(1 / 60f).Any(sample => Math.Abs(sample) > 0.001f))
                return frame / 60.0;
        }
        // Two seconds of silence give infinity, which lies outside any expected range and fails
        // the test.
        return double.PositiveInfinity;
    }

    private static AudioClip MakeNoise(float seconds)
    {
        // A fixed seed gives the same noise in each run.
        var dice = new Dice(7);
        var samples = new short[(int)(48000 * seconds)];
        for (var i = 0; i < samples.Length; i++)
            samples[i] = (short)dice.Range(-12000, 12000);
        return AudioClip.FromSamples("noise", samples, 48000);
    }
}
