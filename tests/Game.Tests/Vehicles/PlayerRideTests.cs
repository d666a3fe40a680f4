namespace Game.Tests;

public sealed class PlayerRideTests : PlayerCourse
{
    /// <summary>Whoever jumps off at speed lets the car roll on for a second; whoever gets out at a walk leaves it braked.</summary>
    [Theory]
    [InlineData(14, true)]
    [InlineData(5, false)]
    public void Left_at_speed_it_rolls_on(float speed, bool rollsOn)
    {
        Spawn();
        var template = Content.Load<Template>("prefabs/vehicles/jeep")!;
        GameManager.SetupVehiclePrefab(template.Root!);
        var jeep = (ArcadeCar)template.Make(null, new Vector3(0, 0.2f, 10), Quaternion.Identity).Get<Vehicle>()!;
        Play(1);
        Assert.True(Player.EnterSeat(jeep.seats[0], kickOutOccupant: false));
        Assert.True(jeep is { playerIsInside: true, claimedByPlayer: true, ownerTeam: 0 });
        Play(0.2f);
        jeep.rigidbody!.Velocity = new Vector3(0, 0, speed);
        Play(0.1f);
        Player.LeaveSeat(forcedByFallingOver: false);
        Play(0.3f);
        Assert.Equal(rollsOn, !jeep.applyBrakes);
        Play(1.2f);
        Assert.True(jeep.applyBrakes);
    }

    /// <summary>He slips into the water and swims: nobody falls from the deck and goes under.</summary>
    [Theory]
    [InlineData("boat-patrol")]
    [InlineData("boat-rubber")]
    [InlineData("carrier")]
    public void He_swims_beside_the_boat_that_he_left(string name)
    {
        Spawn();
        var sea = new SceneObject("Sea");
        sea.Transform.Position = new Vector3(0, 20, 0);
        sea.Add<WaterLevel>();
        var template = Content.Load<Template>("prefabs/vehicles/" + name)!;
        GameManager.SetupVehiclePrefab(template.Root!);
        var boat = template.Make(null, new Vector3(0, 20.5f, 10), Quaternion.Identity).Get<Vehicle>()!;
        Play(3);
        foreach (var seat in boat.seats)
        {
            Assert.True(Player.EnterSeat(seat, kickOutOccupant: false));
            Play(0.5f);
            Player.LeaveSeat(forcedByFallingOver: false);
            for (var frame = 0; frame < 15; frame++)
            {
                Play(0.1f);
                Assert.True(Player.Position().Y > 18.6f && !Player.fallenOver, $"{seat.Name}: {Player.Position()}");
            }
            Assert.True(Player.IsSwimming());
        }
    }
}
