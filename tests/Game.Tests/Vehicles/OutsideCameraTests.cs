namespace Game.Tests;

/// <summary>Who looks at his vehicle from outside never looks at the back of a wall.</summary>
public sealed class OutsideCameraTests : DrivingGround
{
    [Fact]
    public void A_wall_behind_the_tank_pulls_it_in_at_once_and_lets_it_out_slowly()
    {
        var tank = Put("tank");
        var camera = tank.seats[0].thirdPersonCamera!;
        camera.Enabled = true;
        Play(2);
        var usual = Distance();
        var wall = Block(new Vector3(0, 5, -6), new Vector3(20, 10, 0.5f));
        Play(1 / 30f);
        Assert.InRange(camera.Transform.Position.Z, -5.75f, -3);
        wall.Destroy();
        Play(0.2f);
        Assert.InRange(Distance(), 0, usual * 0.85f);
        Play(1.5f);
        Assert.Equal(usual, Distance(), 0.1f);

        float Distance() => Vector3.Distance(camera.Transform.Position, tank.Transform.Position);
    }

    /// <summary>Behind a turret too: it looks along the gun, and only the vehicle leans. So does the sight under a helicopter that banks.</summary>
    [Theory]
    [InlineData("tank", 0, true)]
    [InlineData("carrier", 1, true)]
    [InlineData("helicopter-attack", 1, true)]
    [InlineData("helicopter-attack", 1, false)]
    public void The_horizon_stays_level_before_a_gunner(string template, int number, bool isOutside)
    {
        var vehicle = Put(template);
        vehicle.rigidbody!.IsKinematic = true;
        vehicle.Transform.SetPlace(new Vector3(0, 20, 0), Maths.FromAngles(-10, 0, 25));
        var seat = vehicle.seats[number];
        var camera = isOutside ? seat.thirdPersonCamera! : seat.camera!;
        camera.Enabled = true;
        Play(0.1f);
        var gun = seat.weapons[0].CurrentMuzzle().Forward;
        Assert.Equal(0, camera.Transform.Right.Y, 0.001f);
        Assert.InRange(Maths.AngleBetween(camera.Transform.Forward, gun), 0, 9);
    }
}
