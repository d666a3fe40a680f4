/*
 * Measures what the player hears by rendering the sound into memory while the game runs. Listen
 * drives both in step and returns the loudest tenth of a second, and the tests take 0.003 as the
 * border between silence and sound. The flak test goes by the names of the clips that begin
 * instead of by loudness.
 */
using Binds = Game.KestinInput.KeyBinds;

namespace Game.Tests;

/// <summary>What the player hears of himself and of shots that miss him, rendered into memory.</summary>
public sealed class OwnSoundsTests : PlayerCourse
{
    public OwnSoundsTests()
    {
        AudioOutput.OpenInMemory();
        Spawn();
        // Lets the sounds of spawning pass before a test begins to measure.
        Listen(1);
    }

    /// <summary>How strong the strongest tenth of a second is.</summary>
    private static double Listen(float seconds)
    {
        var strongest = 0.0;
        for (var time = 0f; time < seconds; time += 0.1f)
        {
            var sum = 0.0;
            // Six frames of a sixtieth make up one tenth of a second.
            for (var frame = 0; frame < 6; frame++)
            {
                Loop.Frame(1 / 60.0);
                foreach (var sample in AudioOutput.Render(1 / 60f))
                    sum += (double)sample * sample;
            }
            // Root mean square over 9600 samples, 1600 for each of the six frames.
            strongest = Math.Max(strongest, Math.Sqrt(sum / 9600));
        }
        return strongest;
    }

    [Fact]
    public void A_jump_is_heard_when_he_leaves_the_ground_and_when_he_lands()
    {
        // Serves only the failure message, as a comparison for the other values.
        var silence = Listen(0.5f);
        Press(Binds.Jump);
        var leap = Listen(0.2f);
        Release(Binds.Jump);
        // Time in the air; its sound is not measured, so that leap and landing stay apart.
        Listen(0.3f);
        var landing = Listen(0.7f);
        Assert.True(leap > 0.003 && landing > 0.003, $"silence {silence:0.0000} leap {leap:0.0000} landing {landing:0.0000}");
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(40, false)]
    public void Shots_that_pass_near_him_are_heard(float aside, bool heard)
    {
        var silence = Listen(0.5f);
        // Starts 60 metres ahead at a height of 1.6 and flies back past him, one or forty metres
        // to the side.
        var shot = Content.Load<Template>("prefabs/weapons/shots/bullet")!.Make(null, new Vector3(aside, 1.6f, 60), Maths.FromAngles(0, 180, 0)).Get<Projectile>()!;
        shot.StartTravelling();
        var passing = Listen(0.6f);
        Assert.True(heard == passing > 0.003, $"silence {silence:0.0000} passing {passing:0.0000}");
    }

    [Fact]
    public void Flak_that_bursts_beside_him_is_heard_from_near()
    {
        var heard = new List<string>();
        AudioOutput.Began += (_, clip) => heard.Add(clip.Name);
        var shell = Content.Load<Template>("prefabs/weapons/shots/flak-shell")!.Make(null, new Vector3(-30, 20, 10), Maths.FromAngles(0, 90, 0)).Get<ProximityFuzeProjectile>()!;
        shell.autoExplodeDistance = 20;
        shell.StartTravelling();
        Listen(0.5f);
        Assert.Contains(heard, clip => clip.Contains("small"));
        Assert.DoesNotContain(heard, clip => clip.Contains("far"));
    }

    /// <summary>The same bullet may have flown towards him before.</summary>
    [Fact]
    public void Shots_that_leave_beside_him_do_not_whizz()
    {
        // Stops the first bullet at 40 metres, so it flies towards him but never passes him.
        var wall = Box(new Vector3(0, 5, 40), new Vector3(10, 10, 1));
        var shot = Fire(new Vector3(1, 1.6f, 60), 180);
        Listen(2);
        wall.Object.Destroy();
        var silence = Listen(0.5f);
        // The pool must hand out the very same bullet; otherwise the test would say nothing about
        // what it remembers of its first flight.
        Assert.Same(shot, Fire(new Vector3(1, 1.6f, 0.5f), 0));
        var leaving = Listen(0.6f);
        Assert.True(leaving < 0.003, $"silence {silence:0.0000} leaving {leaving:0.0000}");

        static Projectile Fire(Vector3 place, float yaw)
        {
            var shot = ProjectilePoolManager.InstantiateProjectile(Content.Load<Template>("prefabs/weapons/shots/bullet")!.Root, place, Maths.FromAngles(0, yaw, 0));
            shot.StartTravelling();
            return shot;
        }
    }
}
