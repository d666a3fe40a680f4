/*
 * Checks the components that start, stop and set the loudness of an AudioSource: banks of clips,
 * the sound of speed, the player's volume setting, delayed sounds and the surf. A test puts the
 * source and its component on one object, or a listener into a small landscape, and lets Play run
 * the frames in which the component works. The results are read from the source's IsPlaying and
 * Volume, or from the place of the surf.
 */
namespace Game.Tests;

public sealed class SoundBankTests : FreshGame
{
    /// <summary>
    /// Silence of a known length: 8000 samples for a second, so Clip(2) has 16000.
    /// </summary>
    private static AudioClip Clip(int seconds) => AudioClip.FromSamples($"clip {seconds}", new short[seconds * 8000], 8000);

    [Fact]
    public void Two_recordings_take_turns()
    {
        var place = new SceneObject("bank");
        var source = place.Add(new AudioSource { PlayOnAwake = false });
        var bank = place.Add(new SoundBank { clips = [Clip(1), Clip(2)] });
        Play(0.1f);
        for (var i = 0; i < 20; i++)
        {
            var last = bank.lastIndex;
            bank.PlayRandom();
            // With two clips, never repeating the last one means that the index flips between 0
            // and 1. It must be one of these before the first call: from -1 the test would expect
            // 2.
            Assert.Equal(1 - last, bank.lastIndex);
        }
        Assert.True(bank.IsPlaying());
        // The source is stopped first, or the old clip would still count as playing. Index 2 is
        // one past the last clip and must start nothing.
        source.Stop();
        bank.PlaySoundBank(2);
        Assert.False(bank.IsPlaying());
    }

    [Fact]
    public void Its_volume_is_a_share_of_the_sources_own()
    {
        var place = new SceneObject("bank");
        var source = place.Add(new AudioSource { Volume = 0.4f });
        var bank = place.Add(new SoundBank { clips = [Clip(1)] });
        Play(0.1f);
        bank.SetVolume(0.5f);
        Assert.Equal(0.2f, source.Volume, 0.001f);
        for (var i = 0; i < 30; i++)
        {
            // The speed is that of the source's volume, not of the share: 30 frames of 1/60 s at
            // 0.2 a second add 0.1, from 0.2 to 0.3. A share moving at that speed would end at 0.6
            // of 0.4, which is 0.24.
            bank.MoveVolume(1, speed: 0.2f);
            Play(1 / 60f);
        }
        Assert.Equal(0.3f, source.Volume, 0.01f);
    }

    [Fact]
    public void Speed_is_heard()
    {
        var body = new SceneObject("boat");
        var rigidbody = body.Add(new Rigidbody { UseGravity = false });
        var source = body.Add(new AudioSource { Clip = Clip(2), Loop = true, Volume = 0.8f });
        body.Add<SpeedSound>();
        Play(0.5f);
        Assert.False(source.IsPlaying);
        rigidbody.Velocity = new Vector3(0, 0, 12);
        Play(1);
        Assert.True(source.IsPlaying);
        Assert.Equal(0.8f, source.Volume, 0.01f);
        rigidbody.Velocity = Vector3.Zero;
        Play(1);
        Assert.False(source.IsPlaying);
    }

    [Theory]
    [InlineData(1.5f, 0.5f)]
    [InlineData(-1f, 0)]
    [InlineData(null, 0.5f)]
    public void A_source_is_as_loud_as_the_player_wants_its_kind(float? chosen, float volume)
    {
        // The choice is stored before AudioVolume is added. 1.5 counts as 1 and -1 as 0, and
        // without a choice the source keeps its own 0.5; even at 0 it plays.
        if (chosen is { } value)
            Preferences.Set("s_SfxVolume", value);
        var place = new SceneObject("radio");
        var source = place.Add(new AudioSource { Clip = Clip(2), Volume = 0.5f, PlayOnAwake = false });
        place.Add<AudioVolume>();
        Play(0.1f);
        Assert.Equal((volume, true), (source.Volume, source.IsPlaying));
    }

    [Fact]
    public void A_late_sound_is_called_off_with_its_component()
    {
        var place = new SceneObject("bell");
        var source = place.Add(new AudioSource { Clip = Clip(9), PlayOnAwake = false });
        var late = place.Add(new PlayAudioAfterDelay { delay = 0.5f });
        // The component is on for 0.2 s at a time, five times, which makes a second in all. A wait
        // that went on where it left off would pass 0.5 s and sound; the clip of 9 s would then
        // still be heard at the next check.
        for (var i = 0; i < 10; i++)
        {
            Play(0.2f);
            late.Enabled = !late.Enabled;
            Assert.False(source.IsPlaying);
        }
        late.Enabled = true;
        Play(0.6f);
        Assert.True(source.IsPlaying);
    }

    [Fact]
    public void The_surf_sounds_from_where_the_sea_is_nearest()
    {
        // The ground rises by a tenth along x, from 0 to 20 metres; the sea stands at 5.
        var terrain = new SceneObject("ground").Add<Terrain>();
        terrain.Data.Size = new Vector3(200, 20, 200);
        var side = terrain.Data.HeightResolution;
        var heights = new float[side, side];
        // The second index runs along x, and 1 stands for the full 20 m, so the ground meets the
        // sea at x = 50.
        for (var i = 0; i < heights.Length; i++)
            heights[i / side, i % side] = i % side / (side - 1f);
        terrain.Data.SetHeights(0, 0, heights);
        var sea = new SceneObject("sea");
        sea.SetActive(false);
        sea.Transform.Position = new Vector3(0, 5, 0);
        sea.Add<WaterLevel>();
        sea.SetActive(true);
        var surf = new SceneObject("surf").Add<ShoreSound>().Transform;
        var listener = new SceneObject("ears").Add<AudioListener>().Transform;
        listener.Position = new Vector3(80, 8, 100);
        Play(5);
        Assert.Equal(100, surf.Position.Z, 1f);
        Assert.InRange(surf.Position.X, 30, 50);
        listener.Position = new Vector3(20, 8, 60);     // out at sea it is all around
        Play(5);
        // At x = 20 the ground is 2 m high and under water, so the surf lies straight below the
        // listener, at the sea's height of 5.
        Assert.True(Vector3.Distance(new Vector3(20, 5, 60), surf.Position) < 0.1f);
    }
}
