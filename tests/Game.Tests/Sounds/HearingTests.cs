/*
 * Plays clips through the mixer into memory and judges the rendered samples by numbers alone. The
 * constructor resets the static state, loads the mixers, opens the output in memory and sets up
 * one listener and one gun; Dispose resets the state again. Shoot places the gun, chooses its
 * mixer group, fires and hands over to Listen, which steps the game and the output together and
 * splits the result into left and right. Strength and Dullness then turn a channel into one number
 * to compare.
 */
namespace Game.Tests;

/// <summary>What a soldier hears of the real sounds, rendered into memory.</summary>
public sealed class HearingTests : IDisposable
{
    /// <summary>
    /// Sample indices are divided by this to get seconds, so it has to be the rate at which
    /// AudioOutput renders.
    /// </summary>
    private const int rate = 48000;
    private readonly AudioSource gun;

    public HearingTests()
    {
        Statics.ResetAll();
        Content.AddGameFolders();
        SoundMixer.Load("sounds/mixers.xml");
        AudioOutput.OpenInMemory();
        new SceneObject("Ears").Add<AudioListener>();
        // PlayOnAwake is off so that nothing sounds until a test calls Play; otherwise the
        // measured delays would count from the wrong moment.
        gun = new SceneObject("Gun").Add(new AudioSource { PlayOnAwake = false, MinDistance = 8, MaxDistance = 700, Clip = Content.Load<AudioClip>("sounds/shots/rifle-1") });
    }

    public void Dispose() => Statics.ResetAll();

    [Fact]
    public void A_shot_to_the_right_is_louder_on_the_right()
    {
        var (left, right) = Shoot(new Vector3(20, 0, 4), "Combat");
        Assert.True(Strength(right) > Strength(left) * 1.5, $"left {Strength(left)}, right {Strength(right)}");
    }

    [Fact]
    public void A_shot_behind_a_wall_is_duller()
    {
        // Both shots come from the same place and differ only in their group. Dullness is a ratio
        // of two strengths, so a wall that merely made the shot quieter would not pass.
        var clear = Dullness(Shoot(new Vector3(0, 0, 20), "Combat").Left);
        var muffled = Dullness(Shoot(new Vector3(0, 0, 20), "CombatMuffled").Left);
        Assert.True(muffled > clear * 1.4, $"clear {clear}, muffled {muffled}");
    }

    /// <summary>
    /// Sound covers about 340 metres in a second: 10 metres take 0.03 seconds, 340 take one.
    /// </summary>
    [Theory]
    [InlineData(10, 0.03)]
    [InlineData(340, 1)]
    public void A_shot_from_afar_comes_later(float distance, double seconds)
    {
        // The first sample above the threshold counts as the arrival. If nothing is heard,
        // FindIndex gives -1 and the time falls just below zero, which is outside both ranges, so
        // silence fails too.
        var heard = Array.FindIndex(Shoot(new Vector3(0, 0, distance), "Combat").Left, sample => Math.Abs(sample) > 0.0005f) / (double)rate;
        Assert.InRange(heard, seconds - 0.03, seconds + 0.04);
    }

    [Fact]
    public void A_burst_from_afar_begins_and_ends_late()
    {
        // 343 metres are one second of travel. The trigger is held for half a second, so the burst
        // should be heard from about 1.0 to 1.5 seconds, with up to 0.18 seconds more to die away.
        gun.Transform.Position = new Vector3(0, 0, 343);
        gun.Output = SoundMixer.FindGroup("Combat");
        gun.Clip = Content.Load<AudioClip>("sounds/shots/rifle-loop");
        gun.Loop = gun.IsRow = true;
        gun.Play();
        var early = Listen(0.5f, () => { }).Left;
        gun.Stop();
        // The source counts as stopped at once, although nothing of its sound has arrived yet; the
        // voice must live on until the last of it is heard, and be given back by the end.
        Assert.False(gun.IsPlaying);
        var sound = early.Concat(Listen(2, () => { }).Left).ToArray();
        Assert.InRange(Array.FindIndex(sound, sample => Math.Abs(sample) > 0.0005f) / (double)rate, 0.97, 1.04);
        Assert.InRange(Array.FindLastIndex(sound, sample => Math.Abs(sample) > 0.0005f) / (double)rate, 1.5, 1.68);
        Assert.Equal(0, AudioOutput.VoiceCount);
    }

    /// <summary>Two hundred men shoot for six seconds: full, but never cut off, and the near ones stand out.</summary>
    [Fact]
    public void A_battle_of_two_hundred_does_not_overload_the_ears()
    {
        string[] weapons = ["rifle-1", "rifle-2", "marksman-1", "machine-gun-loop", "machine-pistol-loop", "rifle-loop", "shotgun-1"];
        var men = Enumerable.Range(0, 200).Select(i =>
        {
            var man = new SceneObject("Man").Add(new AudioSource { PlayOnAwake = false, MinDistance = 8, MaxDistance = 700, Clip = Content.Load<AudioClip>("sounds/shots/" + weapons[i % weapons.Length]) });
            man.Loop = weapons[i % weapons.Length].EndsWith("loop", StringComparison.Ordinal);
            man.Output = SoundMixer.FindGroup("Combat");
            // The direction is pressed nearly flat, so the men stand around the listener at about
            // his own height.
            man.Transform.Position = Dice.Show.OnSphere * new Vector3(1, 0.02f, 1) * Dice.Show.Range(15f, 250f);
            return man;
        }).ToArray();
        AudioListener.Volume = 0.3f;    // as in a match
        var sound = Listen(6, () =>
        {
            // At 60 frames a second a chance of 0.012 starts each man about 0.7 times a second,
            // some 140 starts a second for all. A running loop stops with 0.03 a frame, so a burst
            // lasts about half a second.
            foreach (var man in men)
                if (man.Loop && man.IsPlaying ? Dice.Show.Chance(0.03f) : Dice.Show.Chance(0.012f))
                {
                    if (man.Loop && man.IsPlaying)
                        man.Stop();
                    else
                        man.Play();
                }
        }).Left;
        // The lower bound keeps the test from passing on a mixer that avoids overload by being
        // almost silent.
        Assert.InRange(sound.Max(Math.Abs), 0.1f, 1);
        Assert.True(sound.Count(sample => Math.Abs(sample) > 0.99f) < 20, "peaks are cut off");
        Assert.Equal(0, Log.FailureCount);
    }

    /// <summary>Soft tones in place of shots: whatever jumps now is a click of the mixer.</summary>
    [Fact]
    public void Voices_that_give_way_to_others_do_not_click()
    {
        // Half a second at 100 Hz is exactly 50 waves, so the loop closes smoothly and adds no
        // step of its own.
        var tone = new short[rate / 2];
        for (var i = 0; i < tone.Length; i++)
            tone[i] = (short)(1500 * MathF.Sin(MathF.Tau * 100 * i / rate));
        var clip = AudioClip.FromSamples("tone", tone, rate);
        var men = Enumerable.Range(0, 120).Select(i => new SceneObject("Man").Add(new AudioSource { Clip = clip, Loop = true, MinDistance = 2 })).ToArray();
        var frame = 0;
        var sound = Listen(4, () =>
        {
            frame++;
            for (var i = 0; i < men.Length; i++)
            {
                // Each man circles while his distance swings between 10 and 40, so the order of
                // loudness keeps changing and voices must be handed from one man to another.
                var (sin, cos) = MathF.SinCos(i * 2.4f + frame * 0.02f);
                men[i].Transform.Position = new Vector3(sin, 0, cos) * (25 + 15 * MathF.Sin(i + frame * 0.05f));
            }
        }).Left;
        var loudest = sound.Max(Math.Abs);
        var worst = 0f;
        // The second difference is tiny for a smooth tone, about 0.00017 of its height at 100 Hz,
        // but large where a voice breaks off. The first quarter second is left out because all
        // voices start there.
        for (var i = rate / 4; i < sound.Length; i++)
            worst = Math.Max(worst, Math.Abs(sound[i] - 2 * sound[i - 1] + sound[i - 2]));
        // One voice that breaks off among sixty-four makes a step three times as high.
        Assert.True(worst < loudest * 0.005f, $"a step of {worst / loudest:P1}");
    }

    [Fact]
    public void Music_goes_over_without_a_gap()
    {
        var player = new SceneObject("Music").Add(new AudioSource { SpatialBlend = 0, Loop = true, PlayOnAwake = false });
        player.FadeTo(Content.Load<AudioClip>("sounds/music/menu"), 1);
        Listen(3, () => { });
        player.FadeTo(Content.Load<AudioClip>("sounds/music/battle"), 1);
        var sound = Listen(2, () => { }).Left;
        // Measured in quarter seconds, since a short gap would vanish in the strength of the whole
        // two seconds.
        Assert.All(sound.Chunk(rate / 4), part => Assert.True(Strength(part) > 0.004, "a gap"));
        // The clip that was faded out must have given its voice back.
        Assert.Equal(1, AudioOutput.VoiceCount);
        player.FadeTo(null, 0.5f);
        Listen(0.6f, () => { });
        Assert.Equal(0, Strength(Listen(0.5f, () => { }).Left), 4);
    }

    /// <summary>Things of modes, effects and mods name no group; the player's slider holds for them, too.</summary>
    [Fact]
    public void Whoever_turns_the_effects_off_hears_none()
    {
        // Shows first that this shot is heard at all; else the silence below would prove nothing.
        Assert.InRange(Strength(Shoot(new Vector3(0, 0, 4), "").Left), 0.01, 1);
        SoundMixer.Find("Effects")!.Volume = Options.VolumeDB(0);
        Assert.Equal(0, Strength(Shoot(new Vector3(0, 0, 4), "").Left), 4);
    }

    /// <summary>A click in the menu of a pause is heard at once, and not when the battle goes on.</summary>
    [Fact]
    public void A_pause_silences_the_battle_but_not_its_menu()
    {
        // Only the mixer group of the menu's clicks is borrowed here; the gun itself is then
        // played through it.
        var clicks = Content.Load<Template>("prefabs/common-sounds")!.Root.GetInChildren<ScreenSounds>(includeInactive: true)!.Get<AudioSource>()!;
        SoundMixer.Find("Effects")!.Pitch = 0;
        Assert.Equal(0, Strength(Shoot(new Vector3(0, 0, 4), "Combat").Left), 4);
        Assert.InRange(Strength(Shoot(new Vector3(0, 0, 4), clicks.Output!.Name).Left), 0.01, 1);
    }

    private (float[] Left, float[] Right) Shoot(Vector3 place, string group)
    {
        gun.Transform.Position = place;
        // Place and group are set before Play. The 1.6 seconds leave room for the longest delay
        // tested, one second from 340 metres.
        gun.Output = SoundMixer.FindGroup(group);
        gun.Play();
        return Listen(1.6f, () => { });
    }

    /// <summary>
    /// Each step runs the given action, then one game frame, then renders the same sixtieth of a
    /// second, so sound and game stay in time. A later call goes on where the last one ended, which
    /// lets a test join two recordings.
    /// </summary>
    private static (float[] Left, float[] Right) Listen(float seconds, Action each)
    {
        var sound = new List<float>();
        for (var frame = 0; frame < seconds * 60; frame++)
        {
            each();
            Loop.Frame(1 / 60.0);
            sound.AddRange(AudioOutput.Render(1 / 60f));
        }
        // The output alternates left and right, so even indices are left.
        return ([.. sound.Where((_, i) => i % 2 == 0)], [.. sound.Where((_, i) => i % 2 == 1)]);
    }

    /// <summary>
    /// The root of the mean square, summed in double so that many small squares are not lost.
    /// </summary>
    private static double Strength(float[] sound) => Math.Sqrt(sound.Sum(sample => (double)sample * sample) / sound.Length);

    /// <summary>Strength beside the strength of the changes from sample to sample, which high tones make.</summary>
    private static double Dullness(float[] sound) => Strength(sound) / Strength([.. sound.Skip(1).Zip(sound, (now, last) => now - last)]);
}
