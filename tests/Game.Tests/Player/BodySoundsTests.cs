/*
 * Checks which sounds begin as the player, or another actor, falls, swims, climbs, runs, coughs or
 * is shot past. The constructor subscribes to the audio output, and from then on the name of each
 * clip that begins is added to one list. A test brings about a situation, lets game time pass with
 * Play and counts names by their beginning. The list only grows until a test clears it, so a count
 * covers everything since the last clearing.
 */
using Binds = Game.KestinInput.KeyBinds;

namespace Game.Tests;

/// <summary>What is heard of the player's own body, and when.</summary>
public sealed class BodySoundsTests : PlayerCourse
{
    private readonly List<string> heard = [];

    public BodySoundsTests() => AudioOutput.Began += (_, clip) => heard.Add(clip.Name);

    /// <summary>While he goes on for some seconds.</summary>
    private int CountOnTheWay(string sound, float seconds)
    {
        // The count also includes what was heard before the key went down; callers therefore
        // assert zero first.
        Press(Binds.Vertical);
        Play(seconds);
        Release(Binds.Vertical);
        return Count(sound);
    }

    /// <summary>
    /// A short prefix takes in several clips: "parachute" counts both "parachute-open" and
    /// "parachute-loop".
    /// </summary>
    private int Count(string sound) => heard.Count(name => name.StartsWith(sound, StringComparison.Ordinal));

    [Fact]
    public void The_canopy_opens_rushes_and_is_still_on_the_ground()
    {
        Spawn(120);
        var canopy = Player.parachuteSound!;
        Play(0.5f);
        Assert.Equal((0, false), (Count("parachute"), canopy.IsPlaying));
        Press(Binds.Jump);      // and held until he is down
        Play(4);
        Assert.Equal((1, 1, true), (Count("parachute-open"), Count("parachute-loop"), canopy.IsPlaying));
        Play(8);
        Assert.Equal((false, false, 1), (Player.parachuteDeployed, canopy.IsPlaying, Count("parachute-open")));
    }

    [Fact]
    public void Strokes_are_heard_only_while_he_swims_on()
    {
        var sea = new SceneObject("sea");
        sea.Transform.Position = new Vector3(0, 5, 0);
        sea.Add<WaterLevel>();
        Spawn(4);
        Play(3);
        Assert.True(Player.IsSwimming());
        // Drops whatever sounded while he got into the water, so that the next count covers only
        // floating without a key.
        heard.Clear();
        Play(3);
        Assert.Equal(0, Count("swim"));
        Assert.InRange(CountOnTheWay("swim", 5), 3, 5);
    }

    [Fact]
    public void Rungs_are_heard_as_he_climbs()
    {
        Spawn();
        var ladder = new SceneObject("Ladder");
        ladder.Add(new Ladder { height = 9 });
        Player.GetOnLadder(ladder.Get<Ladder>()!);
        Play(1);
        Assert.Equal(0, Count("climb"));
        Assert.InRange(CountOnTheWay("climb", 2), 5, 7);
    }

    [Theory]
    [InlineData(10, true)]
    [InlineData(70, false)]
    public void Others_are_heard_only_near_by(float distance, bool isHeard)
    {
        Spawn();
        var other = ActorManager.CreateAIActor(0);
        other.SpawnAt(new Vector3(0, 0, distance), Quaternion.Identity);
        Play(0.2f);
        heard.Clear();
        other.SetHealth(50);
        other.ResupplyHealth(10);
        other.KnockOver(Vector3.UnitX * 50);
        // Long enough for him to be on his feet again, which the last assertion checks at both
        // distances.
        Play(6);
        var each = isHeard ? 1 : 0;
        Assert.Equal((each, each, each), (Count("bandage"), Count("fall"), Count("effort")));
        Assert.False(other.fallenOver);
    }

    [Fact]
    public void He_breathes_hard_only_after_a_long_run()
    {
        Spawn();
        // The short run must come first: the list is not cleared between runs, so a breath after
        // twelve seconds would break the zero expected during a later run.
        foreach (var (seconds, breaths) in new[] { (4, 0), (12, 1) })
        {
            Press(Binds.Sprint);
            Press(Binds.Vertical);
            Play(seconds);
            Assert.Equal(0, Count("breath"));
            Release(Binds.Vertical);
            Release(Binds.Sprint);
            Play(2);
            Assert.Equal(breaths, Count("breath"));
        }
    }

    [Fact]
    public void Gas_makes_him_cough_as_long_as_he_stands_in_it()
    {
        Spawn();
        var grenade = Make("weapons/shots/gas-grenade", new Vector3(0, 0.3f, 3));
        grenade.Get<GrenadeProjectile>()!.StartTravelling();
        Play(4);
        Assert.Equal(0, Count("cough"));
        var origin = Player.Position();
        Mind.TeleportTo(grenade.Transform.Position + Vector3.UnitX);
        Play(6);
        Assert.InRange(Count("cough"), 1, 6);
        Mind.TeleportTo(origin);
        heard.Clear();
        Play(3);
        // The grenade still exists, so the silence comes from his distance and not from its end.
        Assert.Equal((0, true), (Count("cough"), grenade.IsAlive));
    }

    [Theory]
    [InlineData("cannon-shell", true)]
    [InlineData("bullet", false)]
    public void Large_shots_pass_with_a_roar(string shot, bool roars)
    {
        Spawn();
        heard.Clear();
        Make("weapons/shots/" + shot, new Vector3(2, 3, -60)).Get<Projectile>()!.StartTravelling();
        Play(1.2f);
        // A shell must roar without crack or whizz; a bullet needs at least one of these two and
        // no roar.
        Assert.Equal((roars, !roars), (Count("shell") > 0, Count("crack") + Count("whizz") > 0));
    }
}
