/*
 * Tests how soldiers enter, swap, lose and leave the seats of a vehicle, and what the seat's walls
 * keep from them. The constructor parks a truck with three seats; Named makes soldiers known by a
 * letter, and Crew reads the seats back as a string such as "A-B", so a case can state the seating
 * before and after. Many calls are checked without a Play between them, because seating has to be
 * settled within the call itself.
 */
namespace Game.Tests;

public sealed class SeatTests : Yard
{
    private readonly Vehicle vehicle;

    /// <summary>
    /// xUnit builds the class anew for each case, so every case has its own empty truck. The base
    /// constructor has laid the ground by then.
    /// </summary>
    public SeatTests() => vehicle = Truck(10);

    /// <summary>Three seats side by side; he gets out of each two metres to the left, a metre below.</summary>
    private static Vehicle Truck(float x)
    {
        var body = new SceneObject("Truck");
        // Turned by 90 degrees, local x points along world -z. Seat n of the truck at x = 10 is
        // thus at (10, 1, -n), and the exit offset (-2, -1, 0) of seat 0 leads to (10, 0, 2).
        body.Transform.SetPlace(new Vector3(x, 1, 0), Maths.FromAngles(0, 90, 0));
        var truck = body.Add<Vehicle>();
        truck.seats = [Seat(0), Seat(1), Seat(2)];
        return truck;

        // Here x is the seat's number and hides the truck's x. The function also hides the type
        // Seat in expressions, which is why the enum is reached as Game.Seat.Type.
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
        // Damage returns whether the blow got through. Its balance part is 0, so it cannot knock
        // him over and out of the seat.
        Assert.Equal(isHurt, soldier.Damage(null, new(30, 0, soldier.CenterPosition(), Vector3.UnitX, Vector3.Zero) { isSplashDamage = isSplash, isPiercing = isPiercing }));
    }

    [Theory]
    [InlineData(Seat.SoundMuffle.Auto, false, false, false)]
    [InlineData(Seat.SoundMuffle.Auto, true, false, true)]
    [InlineData(Seat.SoundMuffle.Auto, true, true, false)]
    [InlineData(Seat.SoundMuffle.On, false, false, true)]
    [InlineData(Seat.SoundMuffle.Off, true, false, false)]
    public void Who_hears_through_walls(Seat.SoundMuffle muffle, bool enclosed, bool letsBulletsIn, bool isMuffled)
    {
        var seat = vehicle.seats[0];
        (seat.soundMuffle, seat.enclosed, seat.enclosedDamagedByDirectFire) = (muffle, enclosed, letsBulletsIn);
        // Auto muffles only a cabin that is enclosed and keeps bullets out; On and Off override
        // that. The seat has no weapon, so its active slot is -1.
        Assert.Equal((isMuffled, -1), (seat.UseMuffledSoundMix(), seat.ActiveWeaponSlot()));
    }

    [Fact]
    public void He_gets_in_and_out()
    {
        var (driver, mate, enemy) = (Soldier(), Soldier(2), Soldier(4, team: 1));
        vehicle.ownerTeam = 0;
        // The truck belongs to team 0, so a soldier of team 1 is refused though all seats are
        // free.
        Assert.False(enemy.EnterVehicle(vehicle));
        Assert.True(driver.EnterVehicle(vehicle) && mate.EnterVehicle(vehicle));
        Play(0.2f);
        Assert.Equal((true, false, 10), (driver.IsDriver(), mate.IsDriver(), MathF.Round(driver.Transform.Position.X)));
        Assert.All(driver.hitboxColliders, part => Assert.Equal(Hitbox.SEATED_LAYER, part.Object.Layer));
        // The seat is taken, so this works only as an exchange, which puts mate at the wheel.
        Assert.True(driver.SwitchSeat(1, swapIfOccupied: true));
        Assert.True(mate.IsDriver());

        mate.LeaveSeat(forcedByFallingOver: false);
        Assert.False(mate.EnterVehicle(vehicle));       // not at once
        Play(1);
        // He left the driver's seat at z = 0, so he stands two metres along z and on the ground.
        Assert.Equal((0, 2), (MathF.Round(mate.Transform.Position.Y, 2), MathF.Round(mate.Transform.Position.Z)));
        Assert.All(mate.hitboxColliders, part => Assert.Equal(Hitbox.LAYER, part.Object.Layer));
        Assert.True(mate.EnterVehicle(vehicle));
        // The blow takes no balance, so it is death itself that has to empty the seat.
        Hit(driver, 500, 0);
        Assert.Equal((true, false), (driver.dead, driver.IsSeated()));
    }

    /// <summary>"A-B" is A on the driver's seat, nobody beside him, and B behind.</summary>
    [Theory]
    [InlineData("A--", 0, 1, true, "-A-")]
    [InlineData("A--", 0, 0, true, "A--")]              // he sits there
    [InlineData("A--", 0, 3, true, "A--")]              // there is no such seat
    [InlineData("AB-", 0, 1, true, "BA-")]              // they change places
    [InlineData("AB-", 0, 1, false, "AB-")]
    [InlineData("AB-", 0, 1, true, "AB-", "swap")]      // this vehicle's crew keeps its places
    [InlineData("A--", 0, 1, true, "A--", "change")]
    [InlineData("A--", 0, 1, true, "A--", "locked")]    // nobody is thrown out for trying
    [InlineData("A--", 0, 1, true, "A--", "broken")]    // nor when that seat is gone
    public void They_change_seats(string before, int who, int to, bool swaps, string after, string forbidden = "")
    {
        // A letter's index in the string is its seat number, so each letter may appear only once.
        foreach (var name in before)
            if (name != '-')
                Assert.True(Named(name).EnterSeat(vehicle.seats[before.IndexOf(name)], kickOutOccupant: false));
        (vehicle.allowPlayerSeatSwap, vehicle.allowPlayerSeatChange, vehicle.isLocked) = (forbidden != "swap", forbidden != "change", forbidden == "locked");
        vehicle.seats[1].Object.SetActive(forbidden != "broken");
        // SwitchSeat must return true exactly when the seating changes; asking for one's own seat
        // returns false.
        Assert.Equal(before != after, vehicle.seats[who].occupant!.SwitchSeat(to, swaps));
        Assert.Equal(after, Crew());
    }

    [Theory]
    [InlineData("B--", true, "AB-")]        // who is put out takes another seat at once
    [InlineData("BCD", true, "ACD")]        // or walks, and is his own leader
    [InlineData("BCD", false, "BCD")]
    public void Somebody_wants_the_wheel(string before, bool insists, string after)
    {
        foreach (var name in before)
            if (name != '-')
                Named(name).EnterSeat(vehicle.seats[before.IndexOf(name)], kickOutOccupant: false);
        var former = vehicle.seats[0].occupant!;
        // The squad is formed before A comes, from those seated then, so it can tell whether the
        // man put out still belongs to it.
        var crew = new Squad([.. vehicle.seats.Where(seat => seat.occupant).Select(seat => seat.occupant!.controller)]);
        Assert.Equal(insists, Named('A').EnterSeat(vehicle.seats[0], insists));
        Assert.Equal(after, Crew());
        // In "B--" he moves to seat 1 and stays with the crew. In "BCD" no seat is free, so he
        // ends up on foot in a squad of one.
        Assert.True(former.IsSeated() ? Mind(former).squad == crew : Mind(former).squad is { members.Count: 1 });
    }

    [Fact]
    public void Two_reach_for_the_door_at_once()
    {
        var (first, second) = (Named('A'), Named('B'));
        // No frame runs between the two calls, so the first must claim the seat at once for the
        // second to be refused.
        Assert.Equal((true, false), (first.EnterSeat(vehicle.seats[0], false), second.EnterSeat(vehicle.seats[0], false)));
        Assert.True(second.EnterVehicle(vehicle));
        var other = Truck(-10);
        // Changing trucks needs no wait, unlike getting in again after LeaveSeat, and it must also
        // clear his seat in the first truck.
        Assert.True(second.EnterVehicle(other));        // straight over
        Assert.Equal(("A--", "B--"), (Crew(), Crew(other)));
    }

    /// <summary>He steps out to the south, two metres away; the seat's own place is (10, 0, 2).</summary>
    [Theory]
    [InlineData(0, 0, false)]
    [InlineData(3, 2, true)]            // a wall where he would stand
    [InlineData(1, 0.2f, true)]         // a thin one before it: he must not get through
    public void Nobody_gets_out_into_a_wall(float z, float depth, bool isMoved)
    {
        if (depth > 0)
            Block(new Vector3(10, 1.5f, z), new Vector3(6, 3, depth));
        var soldier = Soldier();
        soldier.EnterVehicle(vehicle);
        soldier.LeaveSeat(forcedByFallingOver: false);
        var place = soldier.Transform.Position;
        // The capsule reaches from 0.25 to 1.75 metres above his feet, so the ground itself does
        // not count as an obstacle.
        Assert.False(Physics.CheckCapsule(place + new Vector3(0, 0.6f, 0), place + new Vector3(0, 1.4f, 0), 0.35f, 1));
        // A free spot is not enough: the line from above the seat to his chest must be clear, or
        // he went through the wall.
        Assert.False(Physics.Linecast(new Vector3(10, 2, 0), place + Vector3.UnitY, 1));
        Assert.Equal(isMoved, Vector3.Distance(place, new Vector3(10, 0, 2)) > 0.1f);
        Assert.InRange(place.Y, -0.1f, 0.1f);
    }

    private static Actor Named(char name)
    {
        // The letter also sets x, one metre apart, so A, B and C do not spawn inside one another.
        var soldier = Soldier(name - 'A');
        soldier.name = name.ToString();
        return soldier;
    }

    private string Crew() => Crew(vehicle);
    private static string Crew(Vehicle truck) => string.Concat(truck.seats.Select(seat => seat.occupant ? seat.occupant.name : "-"));
}
