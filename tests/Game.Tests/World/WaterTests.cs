/*
 * Checks the sea with its waves, pools above it, rays that meet water, and bodies that float. The
 * constructor sets up a sea at 2 and a pool for each test case, and the tests then ask
 * WaterLevel's static methods, which answer for the sea and for the volumes in its list. Tests of
 * exact depth keep to places where the waves are even, while those of floating bodies take a mean
 * over time.
 */
namespace Game.Tests;

public sealed class WaterTests : FreshGame
{
    /// <summary>At whole numbers of the noise the waves are even: x and z a multiple of 10/3 at time 0.</summary>
    private static readonly Vector3 calm = new(10, 0, 20);

    public WaterTests()
    {
        var sea = new SceneObject("sea");
        // The sea is switched on only when it has its place and its component, so WaterLevel wakes
        // at the right height.
        sea.SetActive(false);
        sea.Transform.Position = new Vector3(0, 2, 0);
        sea.Add<WaterLevel>();
        sea.SetActive(true);
        // A pool of 10 by 10 metres, 4 deep, its surface at 9.
        var pool = new SceneObject("pool");
        pool.Transform.Position = new Vector3(50, 7, 50);
        pool.Transform.LocalScale = new Vector3(10, 4, 10);
        pool.Add<WaterVolume>();
        // A frame of no length lets the components start while the time of the waves stays at 0.
        Loop.Frame(0);
    }

    /// <summary>
    /// Depth is counted downwards from the surface and is negative above it. The pool spans x from
    /// 45 to 55 and y from 5 to 9; outside it the sea counts, so 9.5 gives 2 - 9.5 = -7.5. 56.6667
    /// is 17 * 10/3, just beyond the pool and still at an even place.
    /// </summary>
    [Theory]
    [InlineData(10, 2, 20, true, 0)]            // exactly at the surface
    [InlineData(10, -1, 20, true, 3)]
    [InlineData(10, 3, 20, false, -1)]
    [InlineData(50, 8, 50, true, 1)]            // in the pool
    [InlineData(50, 1, 50, true, 1)]            // below both: the sea's
    [InlineData(50, 9.5f, 50, false, -7.5f)]
    [InlineData(56.6667f, 8, 50, false, -6)]
    public void It_tells_what_is_under_water(float x, float y, float z, bool isIn, float depth)
    {
        Assert.Equal(isIn, WaterLevel.IsInWater(new Vector3(x, y, z), out var found));
        Assert.Equal(depth, found, 0.01f);
    }

    [Fact]
    public void Waves_stay_small_and_move()
    {
        var depths = new List<float>();
        for (var i = 0; i < 300; i++)
        {
            // The points lie at the sea's resting height, so the depth found is the height of the
            // wave itself.
            WaterLevel.IsInWater(new Vector3(i * 0.7f, 2, i * 0.3f), out var depth);
            depths.Add(depth);
        }
        Assert.InRange(depths.Min(), -0.15f, -0.05f);
        Assert.InRange(depths.Max(), 0.05f, 0.15f);
        Play(1);
        // The same place as depths[1], one second later.
        WaterLevel.IsInWater(new Vector3(0.7f, 2, 0.3f), out var later);
        Assert.NotEqual(depths[1], later, 0.001f);
    }

    [Theory]
    [InlineData(10, 12, 20, 0, -1, 0, 10f)]
    [InlineData(50, 12, 50, 0, -1, 0, 3f)]      // the pool lies above the sea
    [InlineData(10, 12, 20, 0, 1, 0, null)]
    [InlineData(10, 1, 20, 0, -1, 0, null)]     // begins under water
    [InlineData(40, 8, 50, 1, 0, 0, null)]      // level rays meet nothing
    public void A_ray_meets_the_nearest_surface(float x, float y, float z, float dx, float dy, float dz, float? distance)
    {
        var isHit = WaterLevel.Raycast(new Ray(new Vector3(x, y, z), new Vector3(dx, dy, dz)), out var hit);
        Assert.Equal(distance, isHit ? hit.Distance : null);
        // A ray that meets nothing has a null distance, and null <= 5 is false, so a miss is
        // expected here too. Of the hits, 3 lies within the reach of 5 and 10 does not.
        Assert.Equal(distance <= 5, WaterLevel.Raycast(new Ray(new Vector3(x, y, z), new Vector3(dx, dy, dz)), out Vector3 _, 5));
    }

    [Fact]
    public void A_scan_before_the_first_frame_finds_the_volumes_once()
    {
        new SceneObject("lake").Add<WaterVolume>();
        // The lake is found by this scan before it has had a frame. Its own start must not list it
        // again: pool and lake make 2.
        WaterLevel.ForceFindWaterVolumesForPathfinding();
        Play(0.1f);
        Assert.Equal(2, WaterLevel.instance!.waterVolumes.Count);
        Assert.Empty(logged);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_pool_that_a_script_takes_away_holds_no_water(bool forGood)
    {
        // The diver is 1 m under the pool's surface but far above the sea, so without the pool he
        // is dry.
        var (diver, down) = (new Vector3(50, 8, 50), new Ray(new Vector3(50, 12, 50), -Vector3.UnitY));
        Assert.True(WaterLevel.IsInWater(diver) && WaterLevel.VolumeRaycast(down, out _));
        var pool = WaterLevel.instance!.waterVolumes[0].Object;
        if (forGood)
            pool.DestroyNow();
        else
            pool.SetActive(false);
        Assert.False(WaterLevel.IsInWater(diver) || WaterLevel.VolumeRaycast(down, out _));
    }

    [Fact]
    public void When_the_sea_rises_rays_still_meet_it_where_it_was()
    {
        // Being in water follows the new height, but the surface for rays stays at 2. The ray from
        // 4 counts as beginning under water and meets nothing; the one from 6 travels 6 - 2 = 4.
        WaterLevel.instance!.height = 5;
        Assert.True(WaterLevel.IsInWater(calm with { Y = 4 }));
        var down = new Ray(calm with { Y = 4 }, -Vector3.UnitY);
        Assert.False(WaterLevel.Raycast(down, out _));
        Assert.True(WaterLevel.Raycast(down with { Origin = calm with { Y = 6 } }, out var hit));
        Assert.Equal(4, hit.Distance, 0.001f);
    }

    /// <summary>They rest where the lift of all points together carries the weight.</summary>
    [Theory]
    [InlineData("crate", 4f, 1, 1, 1, 12f, 0.5f)]
    [InlineData("barrel", 4, 0.6f, 0.9f, 0.6f, 20f, 0.6f)]
    [InlineData("hull", 4, 3, 1.2f, 8, 14f, 1f)]
    [InlineData("crate that hardly floats", 0.5f, 1, 1, 1, 10f, 0.5f)]  // the usual figures: 0.19 m/s² more than its weight
    public void What_falls_into_the_sea_comes_to_rest_afloat(string name, float fall, float width, float height, float length, float acceleration, float floatDepth)
    {
        var body = new SceneObject(name);
        body.Transform.Position = new Vector3(-40, 2 + fall, -40);
        body.Add(new BoxCollider { Size = new Vector3(width, height, length) });
        body.Add(new Rigidbody { Mass = 300 });
        var corners = new Transform[4];
        for (var i = 0; i < 4; i++)
        {
            corners[i] = new SceneObject("point", body).Transform;
            // The four points sit at the corners of the body, level with its centre, so their mean
            // depth is the body's own.
            corners[i].LocalPosition = new Vector3(i % 2 - 0.5f, 0, i / 2 - 0.5f) * new Vector3(width, 0, length);
        }
        body.Add(new FloatingRigidbody { floatingSamplers = corners, floatAcceleration = acceleration, floatDepth = floatDepth });
        Play(20);

        var depth = 0f;
        // Twenty readings, half a second apart, even out the waves once the body has had 20 s to
        // settle.
        for (var i = 0; i < 20; i++)
        {
            Play(0.5f);
            depth += (2 - body.Transform.Position.Y) / 20;
        }
        // Lift grows with depth up to floatAcceleration at floatDepth, so it equals gravity at
        // floatDepth * 9.81 / acceleration: 0.5 * 9.81 / 12 = 0.41 m for the crate. Mass does not
        // enter, as the lift is given as an acceleration.
        Assert.Equal(floatDepth * 9.81f / acceleration, depth, 0.12f);
        Assert.True(body.Transform.Up.Y > 0.95f);
    }

    [Theory]
    [InlineData(0, -2)]
    [InlineData(90, -3)]                        // on its side the broad way points down
    [InlineData(30, -2.29f)]
    public void A_rolled_hull_rides_on_its_lowest_point(float roll, float y)
    {
        var hull = new SceneObject("hull");
        hull.Transform.LocalAngles = new Vector3(0, 40, roll);
        // The figures are those of an ellipse, 2 m down and 3 m to the side: at 30 degrees √(4 *
        // 0.75 + 9 * 0.25) = 2.29. The corner of a box would lie at 3.23. The turn of 40 degrees
        // about the upright axis changes nothing.
        Assert.Equal(y, hull.Add<WaterPlaning>().GetLowestPoint().Y, 0.01f);
    }
}
