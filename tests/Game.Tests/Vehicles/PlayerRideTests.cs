/*
 * Drives a simulated player through boarding, riding and leaving vehicles, and checks what stays
 * behind him: brakes, fall damage, the noise of a tool, his camera and his place in the water.
 * Each test spawns him first, puts a vehicle near him, seats him with EnterSeat and lets simulated
 * time pass with Play before it asserts. The lengths given to Play matter, because several results
 * are right only inside a certain span after he gets out.
 */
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
        var jeep = (ArcadeCar)Park("jeep", new Vector3(0, 0.2f, 10));
        Play(1);
        Assert.True(Player.EnterSeat(jeep.seats[0], kickOutOccupant: false));
        Assert.True(jeep is { playerIsInside: true, claimedByPlayer: true, ownerTeam: 0 });
        Play(0.2f);
        // The speed is set straight on the body, so the case depends on 14 or 5 alone and not on
        // how well the jeep accelerates.
        jeep.rigidbody!.Velocity = new Vector3(0, 0, speed);
        Play(0.1f);
        Player.LeaveSeat(forcedByFallingOver: false);
        // 0.3 s after the exit lies inside the second of rolling, so the two cases differ here;
        // 1.2 s later both must be braked.
        Play(0.3f);
        Assert.Equal(rollsOn, !jeep.applyBrakes);
        Play(1.2f);
        Assert.True(jeep.applyBrakes);
    }

    /// <summary>The way that the jeep took him up or down is no part of it.</summary>
    [Theory]
    [InlineData(25, 1, false)]
    [InlineData(1, 25, true)]
    public void A_fall_counts_from_where_he_fell_out(float boarded, float thrownOut, bool isHurt)
    {
        Spawn();
        // Centred at half its height, the box has its top at exactly the boarding height: 25 high
        // means a centre at 12.5.
        Box(new Vector3(0, boarded / 2, 10), new Vector3(8, boarded, 8));
        var jeep = Make("vehicles/jeep", new Vector3(0, boarded + 0.3f, 10)).Get<Vehicle>()!;
        Player.SpawnAt(new Vector3(2.5f, boarded, 10), Quaternion.Identity, Mind.GetLoadout());
        Play(1);
        Assert.True(Player.EnterSeat(jeep.seats[0], kickOutOccupant: false));
        // Moving the jeep to x = 40 takes it clear of the box, which reaches only from -4 to 4, so
        // nothing but the new height counts for the fall.
        jeep.Transform.Position = new Vector3(40, thrownOut, 10);
        for (var i = 0; i < 12; i++)
        {
            // Set anew in each frame, so gravity cannot add up: 12 frames at 3 downwards sink the
            // jeep by about 0.6 while he still sits in it.
            jeep.rigidbody!.Velocity = new Vector3(0, -3, 0);
            Play(1 / 60f);
        }
        Player.KnockOver(Vector3.Zero);
        Play(5);
        Assert.Equal(isHurt, Player.health < Player.maxHealth);
    }

    [Fact]
    public void The_carriers_repair_kit_is_heard_only_while_he_uses_it()
    {
        Spawn();
        var carrier = Park("carrier", new Vector3(0, 0.2f, 10));
        // Health is lowered first so that the repair has something to raise, and its rise proves
        // that the kit works while it sounds.
        carrier.health = 500;
        Assert.True(Player.EnterSeat(carrier.seats[2], kickOutOccupant: false));
        Play(1);
        var sound = Player.activeWeapon!.Get<AudioSource>()!;
        Press(KestinInput.KeyBinds.Fire);
        Play(0.2f);
        Assert.True(carrier.health > 500 && sound.IsPlaying);
        Release(KestinInput.KeyBinds.Fire);
        Play(2);
        Assert.False(sound.IsPlaying);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void After_the_film_of_a_script_he_sees_what_he_saw_before(bool isOutside)
    {
        Spawn();
        var seat = Park("tank", new Vector3(0, 0.2f, 10)).seats[0];
        Assert.True(Player.EnterSeat(seat, kickOutOccupant: false));
        if (isOutside)
            seat.SwitchToThirdPersonCamera();
        Play(0.1f);
        var view = Mind.GetActiveCamera();
        var film = new SceneObject("film").Add<Camera>();
        Mind.SetOverrideCamera(film);
        Play(0.1f);
        // The film's camera is destroyed while it is still the override; nobody clears the
        // override, so the former view has to come back by itself.
        film.Object.Destroy();
        Play(0.1f);
        Assert.Same(view, Mind.GetActiveCamera());
        Assert.Equal((true, isOutside), (view!.IsActiveAndEnabled, Mind.vehicleThirdPersonCamera));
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
        // The boat starts half a unit above the water level of 20, and the three seconds that
        // follow let it settle before anybody boards.
        var boat = Park(name, new Vector3(0, 20.5f, 10));
        Play(3);
        // From the second seat on he boards out of the water, so each round also starts from
        // swimming.
        foreach (var seat in boat.seats)
        {
            Assert.True(Player.EnterSeat(seat, kickOutOccupant: false));
            Play(0.5f);
            Player.LeaveSeat(forcedByFallingOver: false);
            // Fifteen steps of 0.1 s are checked one by one, so that even a short dive below 18.6,
            // which is 1.4 under the surface, is noticed.
            for (var frame = 0; frame < 15; frame++)
            {
                Play(0.1f);
                Assert.True(Player.Position().Y > 18.6f && !Player.fallenOver, $"{seat.Name}: {Player.Position()}");
            }
            Assert.True(Player.IsSwimming());
        }
    }
}
