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
}
