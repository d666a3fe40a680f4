/*
 * Sets up small scenes with vehicles, shots, water or trees, lets the game run for a moment and
 * checks what sounds. One-off recordings are caught through AudioOutput.Began, which fills the
 * list heard, and Heard looks them up by name. Lasting sounds are judged by IsPlaying and Volume
 * of their source instead. The time given to Play matters throughout: it is how long the game has
 * to start, fade or stop a sound.
 */
namespace Game.Tests;

/// <summary>Which recording is played when something in the world happens near the player.</summary>
public sealed class WorldSoundTests : DrivingGround
{
    private readonly List<AudioClip> heard = [];

    public WorldSoundTests()
    {
        AudioOutput.OpenInMemory();
        AudioOutput.Began += (_, clip) => heard.Add(clip);
    }

    /// <summary>
    /// Recordings of one kind are numbered from 1 without gaps, and the search ends at the first
    /// number that does not exist. Any one of them will do, since the game may pick whichever it
    /// likes.
    /// </summary>
    private bool Heard(string sound)
    {
        for (var i = 1; Content.Has<AudioClip>($"{sound}-{i}"); i++)
            if (heard.Contains(Content.Load<AudioClip>($"{sound}-{i}")!))
                return true;
        return false;
    }

    private static void AddSea(float height)
    {
        var sea = new SceneObject("Sea");
        // The object is switched off while it is put together, so that WaterLevel wakes with the
        // height already set.
        sea.SetActive(false);
        sea.Transform.Position = new Vector3(0, height, 0);
        sea.Add<WaterLevel>();
        sea.SetActive(true);
    }

    /// <summary>
    /// A positive pitch points downwards, in degrees. Half a second is the time the shot has to
    /// reach its target.
    /// </summary>
    private static void Shoot(string shot, Vector3 from, float pitch)
    {
        var bullet = Content.Load<Template>("prefabs/weapons/shots/" + shot)!.Make(null, from, Maths.FromAngles(pitch, 0, 0)).Get<Projectile>()!;
        bullet.StartTravelling();
        Play(0.5f);
    }

    /// <summary>
    /// The height is that of the level shot: the rubber boat lies so low that a bullet at 1 could
    /// miss it.
    /// </summary>
    [Theory]
    [InlineData("tank", 1, "sounds/impacts/armour")]
    [InlineData("boat-rubber", 0.4f, "sounds/impacts/sand")]
    public void A_hit_on_a_vehicle_sounds_like_what_it_is_made_of(string vehicle, float height, string sound)
    {
        Put(vehicle, z: 20);
        Play(0.5f);
        Shoot("bullet", new Vector3(0, height, 0), 0);
        Assert.True(Heard(sound));
    }

    /// <summary>
    /// The muzzle is at 4 and points 20 degrees down, so water at 0.5 is met after 3.5 / sin 20,
    /// about 10 metres. With the sea at -9 the same shot must make no splash.
    /// </summary>
    [Theory]
    [InlineData(0.5f, "bullet", "sounds/impacts/water", true)]
    [InlineData(-9, "bullet", "sounds/impacts/water", false)]
    [InlineData(0.5f, "rocket", "sounds/blasts/water", true)]
    [InlineData(-9, "rocket", "sounds/blasts/water", false)]
    public void What_falls_into_water_is_heard_there(float sea, string shot, string sound, bool isHeard)
    {
        AddSea(sea);
        Shoot(shot, new Vector3(0, 4, 0), 20);
        Assert.Equal(isHeard, Heard(sound));
    }

    [Fact]
    public void Under_water_the_depths_are_heard_until_one_comes_up()
    {
        AddSea(0);
        var ears = new SceneObject("Ears").Add<AudioListener>();
        // The source does not start by itself, so only UnderwaterSound can set it going.
        var depths = new SceneObject("Depths").Add(new AudioSource { Clip = Content.Load<AudioClip>("sounds/nature/underwater-loop"), Loop = true, PlayOnAwake = false });
        depths.Object.Add<UnderwaterSound>();
        // The ears go above, below and above the surface at 0, with half a second each time for
        // the sound to follow.
        Assert.Equal([false, true, false], new[] { 2f, -2, 2 }.Select(height =>
        {
            ears.Transform.Position = new Vector3(0, height, 0);
            Play(0.5f);
            return depths.IsPlaying;
        }));
    }

    /// <summary>Full lock at speed; not straight on, not on soft ground, and not from a wreck.</summary>
    [Theory]
    [InlineData("quay", true)]
    [InlineData("hay", false)]
    public void Tyres_scream_only_on_hard_roads(string ground, bool isHeard)
    {
        // The model on the blocks is the only difference between the two cases, so it alone
        // decides whether the ground is hard.
        foreach (var block in Scenes.FindAll<BoxCollider>())
            if (block.Object.Name == "Block")
                block.Object.Add(new ModelRenderer { Model = Content.Load<Model>("models/" + ground) });
        var (car, driver) = Drive("jeep");
        var skid = car.Transform.Find("skidding")!.Object.Get<AudioSource>()!;
        // The second part of steering is throttle, the first the wheel. Six seconds straight on
        // build up speed and must stay silent; then the wheel goes to full lock.
        driver.steering = new Vector2(0, 1);
        Play(6);
        Assert.False(skid.IsPlaying);
        driver.steering = new Vector2(1, 1);
        Play(1.5f);
        Assert.Equal(isHeard, skid.IsPlaying);
        // The wheel is still at full lock here, so silence can come only from the death of the
        // car.
        car.Die(null);
        Play(1.5f);
        Assert.False(skid.IsPlaying);
    }

    /// <summary>Used again, a rocket has its motor again.</summary>
    [Theory]
    [InlineData("rocket")]
    [InlineData("pod-rocket")]
    [InlineData("missile")]
    [InlineData("wire-missile")]
    public void A_rocket_roars_until_it_bursts(string shot)
    {
        // The near face of the wall is 59.5 metres ahead. The rocket must still be flying after
        // 0.3 seconds and have burst after 1.3.
        Block(new Vector3(0, 5, 60), new Vector3(20, 10, 1));
        var rocket = Content.Load<Template>("prefabs/weapons/shots/" + shot)!.Make(null, default, Quaternion.Identity).Get<Rocket>()!;
        // The second flight uses the same object again: fields are reset first, then the place,
        // and only then does it start.
        for (var flight = 0; flight < 2; flight++)
        {
            rocket.ResetFields();
            rocket.Transform.SetPlace(new Vector3(0, 5, 0), Quaternion.Identity);
            rocket.StartTravelling();
            Play(0.3f);
            Assert.True(rocket.motor!.IsPlaying);
            Play(1);
            Assert.False(rocket.motor.IsPlaying);
        }
    }

    /// <summary>Its idling motor roars as soon as somebody gives it throttle.</summary>
    [Fact]
    public void A_boat_idles_and_roars()
    {
        // The sea lies at 20, far above the ground, so that the boat floats, and the boat is put
        // in just above it.
        AddSea(20);
        var boat = Put("boat-patrol", height: 20.5f);
        var driver = Soldier();
        Assert.True(driver.EnterSeat(boat.seats[0], kickOutOccupant: false));
        var (idle, roar) = (boat.Get<AudioSource>()!, boat.engine.throttleAudioSource!);
        Mind(driver).steering = Vector2.Zero;
        Play(3);
        // Without throttle the second source must be exactly silent, not just quieter than the
        // idling one.
        Assert.Equal((true, 0f), (idle.Volume > 0.5f, roar.Volume));
        Mind(driver).steering = new Vector2(0, 1);
        Play(3);
        Assert.True(roar.Volume > 0.5f);
        boat.Die(null);
        Play(2);
        Assert.Equal((false, 0f), (idle.IsPlaying, roar.Volume));
    }

    /// <summary>
    /// Two seconds of turning end with one stopping sound; 0.3 seconds are too short to earn one.
    /// </summary>
    [Theory]
    [InlineData(2, 1)]
    [InlineData(0.3f, 0)]
    public void A_tower_whirrs_and_runs_out(float seconds, int stops)
    {
        var tank = Put("tank");
        var tower = tank.Object.GetInChildren<TurretSound>(includeInactive: true)!;
        Play(2);
        // Whatever sounded while the tank settled must not be counted.
        heard.Clear();
        for (var frame = 0; frame < seconds * 60; frame++)
        {
            // The sound hangs below the part that turns, so its parent is turned: one degree a
            // frame, 60 a second.
            tower.Transform.Parent!.LocalAngles += new Vector3(0, 1, 0);
            Play(1 / 60f);
        }
        var whirr = tower.Get<AudioSource>()!;
        Assert.True(whirr.IsPlaying);
        Play(2);
        Assert.False(whirr.IsPlaying);
        Assert.Equal(stops, heard.Count(clip => clip.Name.StartsWith("turret-stop", StringComparison.Ordinal)));
    }

    [Theory]
    [InlineData(12, true)]
    [InlineData(60, false)]
    public void Leaves_rustle_among_trees(float distance, bool isHeard)
    {
        var ears = new SceneObject("Ears").Add<AudioListener>();
        // Five tall, thin loose things in a row stand for trees, and only their distance differs
        // between the cases.
        for (var i = 0; i < 5; i++)
            Block(new Vector3(i * 2, 3, distance), new Vector3(0.5f, 6, 0.5f)).Add<LooseThing>();
        var leaves = new SceneObject("Leaves").Add(new AudioSource { Clip = Content.Load<AudioClip>("sounds/nature/leaves-loop"), Loop = true, Volume = 0.2f });
        leaves.Object.Add<LeavesSound>();
        Play(3);
        Assert.Equal(isHeard, leaves.IsPlaying);
        // Far from the trees the rustling must end, with five seconds to fade out.
        ears.Transform.Position = new Vector3(0, 0, -200);
        Play(5);
        Assert.False(leaves.IsPlaying);
    }

    /// <summary>
    /// Both things have the same size and are flattened alike; only the mass tells a wall from
    /// something light.
    /// </summary>
    [Theory]
    [InlineData(3500, true)]
    [InlineData(80, false)]
    public void Only_walls_collapse(float mass, bool isHeard)
    {
        var thing = Block(new Vector3(0, 0.75f, 10), new Vector3(4, 1.5f, 0.3f)).Add(new LooseThing { mass = mass, isFlattened = true });
        thing.TearLoose(new Vector3(0, 0, 6));
        // No frame is played in between, so the sound has to begin within TearLoose itself.
        Assert.Equal(isHeard, Heard("sounds/blasts/collapse"));
    }
}
