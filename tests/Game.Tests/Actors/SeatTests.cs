namespace Game.Tests;

public sealed class SeatTests : Yard
{
    private readonly Vehicle vehicle;

    public SeatTests()
    {
        var body = new SceneObject("Truck");
        body.Transform.SetPlace(new Vector3(10, 1, 0), Maths.FromAngles(0, 90, 0));
        vehicle = body.Add<Vehicle>();
        vehicle.seats = [Seat(0), Seat(1)];

        Seat Seat(int x)
        {
            var place = new SceneObject("Seat", body);
            place.Transform.LocalPosition = new Vector3(x, 0, 0);
            return place.Add(new Seat { exitOffset = new Vector3(-2, -1, 0), type = x == 0 ? Game.Seat.Type.FreelookUnarmed : Game.Seat.Type.FreelookArmed });
        }
    }

    [Theory]
    [InlineData(false, false, false, false, true)]      // an open seat
    [InlineData(true, false, false, false, false)]
    [InlineData(true, true, false, false, true)]        // a cabin that lets bullets in
    [InlineData(true, true, true, false, false)]        // but no grenade
    [InlineData(true, false, false, true, true)]        // piercing rounds always
    public void Walls_around_a_seat(bool enclosed, bool letsBulletsIn, bool isSplash, bool isPiercing, bool isHurt)
    {
        var soldier = Soldier();
        (vehicle.seats[0].enclosed, vehicle.seats[0].enclosedDamagedByDirectFire) = (enclosed, letsBulletsIn);
        Assert.True(soldier.EnterVehicle(vehicle));
        Assert.Equal(isHurt, soldier.Damage(null, 30, 0, isSplash, isPiercing, soldier.CenterPosition(), Vector3.UnitX, Vector3.Zero));
    }

    [Fact]
    public void He_gets_in_and_out()
    {
        var (driver, mate, enemy) = (Soldier(), Soldier(2), Soldier(4, team: 1));
        vehicle.ownerTeam = 0;
        Assert.False(enemy.EnterVehicle(vehicle));
        Assert.True(driver.EnterVehicle(vehicle) && mate.EnterVehicle(vehicle));
        Play(0.2f);
        Assert.Equal((true, false, 10), (driver.IsDriver(), mate.IsDriver(), MathF.Round(driver.Transform.Position.X)));
        Assert.All(driver.hitboxColliders, part => Assert.Equal(Hitbox.SEATED_LAYER, part.Object.Layer));
        Assert.True(driver.SwitchSeat(1, swapIfOccupied: true));
        Assert.True(mate.IsDriver());

        mate.LeaveSeat(forcedByFallingOver: false);
        Assert.False(mate.EnterVehicle(vehicle));       // not at once
        Play(1);
        Assert.Equal((0, 2), (MathF.Round(mate.Transform.Position.Y, 2), MathF.Round(mate.Transform.Position.Z)));
        Assert.All(mate.hitboxColliders, part => Assert.Equal(Hitbox.LAYER, part.Object.Layer));
        Assert.True(mate.EnterVehicle(vehicle));
        Hit(driver, 500, 0);
        Assert.Equal((true, false), (driver.dead, driver.IsSeated()));
    }
}
