/*
 * Checks that boats float, reach their speed, sink once destroyed, and ride up on a low pier
 * instead of passing under it. The constructor runs before each test and lays the water at a
 * height of 20, far above the plain of DrivingGround, so there is depth to sink into. Boats are
 * put close to that surface and steered through the mind of a soldier in the first seat.
 */
namespace Game.Tests;

public sealed class BoatTests : DrivingGround
{
    public BoatTests()
    {
        var sea = new SceneObject("Sea");
        sea.Transform.Position = new Vector3(0, 20, 0);
        sea.Add<WaterLevel>();
    }

    /// <summary>Thrust comes with the power of the engine, and only in the water.</summary>
    [Theory]
    [InlineData("boat-rubber", 50)]
    [InlineData("boat-patrol", 41)]
    public void It_floats_drives_and_goes_down(string template, float fastest)
    {
        var boat = (Boat)Put(template, height: 20.5f);
        Play(6);
        Assert.InRange(boat.Transform.Position.Y, 19.6f, 20.4f);
        Assert.True(boat.inWater && boat.Transform.Up.Y > 0.98f);
        var driver = Soldier();
        Assert.True(driver.EnterSeat(boat.seats[0], kickOutOccupant: false));
        Mind(driver).steering = new Vector2(0, 1);
        Play(10);
        // Metres a second times 3.6 are kilometres an hour, so 50 means about 13.9 m/s.
        Assert.Equal(fastest, boat.LocalVelocity().Z * 3.6f, 2f);
        boat.Die(null);
        Play(14);
        Assert.True(boat.Transform.Position.Y < 17, $"{boat.Transform.Position}");
    }

    /// <summary>Its bow climbs onto the planks. It neither stays below them nor comes up behind them.</summary>
    [Fact]
    public void It_does_not_dive_under_a_pier_that_it_runs_against()
    {
        // The planks reach from 21 to 21.3, which leaves a gap of one metre above the water.
        Block(new Vector3(0, 21.15f, 0), new Vector3(400, 0.3f, 3.6f));
        var boats = Enumerable.Range(0, 8).Select(i =>
        {
            // Each boat starts two metres further back than the last, from z = -25 to -39, so they
            // meet the pier at different moments.
            var boat = Put("boat-patrol", x: i * 20 - 70, z: -25 - 2 * i, height: 20.2f);
            var driver = Soldier(boat.Transform.Position.X, -60);
            Assert.True(driver.EnterSeat(boat.seats[0], kickOutOccupant: false));
            Mind(driver).steering = new Vector2(0, 1);
            return boat;
        }).ToArray();
        Play(15);
        // Z below 0 means that it has not come out behind, and the point 0.7 above the seat must
        // be over the water.
        Assert.All(boats, boat => Assert.True(boat.Transform.Position.Z < 0 && boat.seats[0].Transform.ToWorldPoint(new Vector3(0, 0.7f, 0)).Y > 20, $"{boat.Transform.Position}"));
    }
}
