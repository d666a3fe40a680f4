/*
 * Lets bots fly aircraft and checks where they end up. Man is the common start: it sets an
 * aircraft at a given height, seats a bot at the controls and founds his squad. A test then
 * changes speed or place directly, sends the pilot off with Goto or through his squad, and lets
 * time run with Play. The limits are wide, since they judge the outcome of a flight and not its
 * exact path.
 */
namespace Game.Tests;

/// <summary>What pilots do by themselves. Whole flights are shown by the demos.</summary>
public sealed class PilotTests : DrivingGround
{
    /// <summary>A helicopter comes from far or near, is set down gently where somebody waits, and is sent away again.</summary>
    [Theory]
    [InlineData(15, 160)]
    [InlineData(60, 160)]
    [InlineData(60, 1500)]
    public void Lands_where_he_is_told(float fps, float way)
    {
        var (helicopter, pilot) = Man("helicopter-transport", height: 60);
        var place = new Vector3(60, 0, way);
        pilot.Goto(place);
        for (var waited = 0; waited < 120 && !pilot.IsReadyToPickUpPassengers(); waited++)
        {
            Play(1, fps);
            // Goes by where he will be in three seconds, so that a fast approach is ordered down
            // earlier: at 20 m/s straight towards the place the order comes within 100 m, at a
            // hover within 40 m. It is repeated each second until he is ready for passengers or
            // 120 seconds are over.
            if ((helicopter.Transform.Position + 3 * helicopter.Velocity() - place).ToGround().Length() < 40)
                pilot.squad!.LandAtPosition(place);
        }
        Play(5, fps);
        Assert.True((helicopter.Transform.Position - place).ToGround().Length() < 4, $"{helicopter.Transform.Position}");
        Assert.True(helicopter.IsStill() && helicopter.Transform.Up.Y > 0.99f && helicopter.health == helicopter.maxHealth);
        pilot.squad!.CancelLanding();
        pilot.Goto(place with { Z = way - 500 });
        Play(15, fps);
        Assert.InRange(helicopter.Transform.Position.Y, 25, 150);
        Assert.True(helicopter.Transform.Position.Z < way - 30);
    }

    /// <summary>He would run over whoever looks at his propeller.</summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    public void Waits_until_the_player_has_left_his_runway_unless_he_is_an_enemy(int team, bool starts)
    {
        // He stands 20 m before the plane and 1 m beside its line. The pilot is of team 0, so a
        // player of team 0 holds him back and one of team 1 does not.
        var player = ActorManager.instance.player = Soldier(1, 20, team: team);
        var (plane, _) = Man("plane-attack", height: 0.3f);
        Play(3);
        Assert.Equal(starts, plane.Transform.Position.Z > 5);
        player.SpawnAt(new Vector3(30, 0, 20), Quaternion.Identity);
        Play(6);
        Assert.True(plane.isAirborne);
    }

    /// <summary>Whoever is too near to turn in on his target flies on, and comes back from farther away.</summary>
    [Fact]
    public void A_plane_comes_back_over_its_target()
    {
        var (plane, pilot) = Man("plane-attack", height: 150);
        plane.rigidbody!.Velocity = new Vector3(0, 0, 50);
        pilot.Goto(new Vector3(0, 0, -60));
        var (nearest, farthest, passes) = (float.MaxValue, 0f, 0);
        for (var i = 0; i < 90; i++)
        {
            Play(1);
            var distance = (plane.Transform.Position - pilot.flightTargetPosition).ToGround().Length();
            // Despite its name, nearest holds the distance of the second before, so a pass counts
            // only on the way in across 80 m: 120, 70, 40, 90, 60 makes two. It starts at the
            // greatest float so that a first value below 80 counts too.
            if (distance < 80 && nearest >= 80)
                passes++;
            (nearest, farthest) = (distance, MathF.Max(farthest, distance));
            Assert.True(plane.altitude > 60);
        }
        Assert.InRange(farthest, 250, 700);
        Assert.True(passes >= 2, $"{passes} passes");
    }

    /// <summary>The player has left him the stick, in the midst of a flight.</summary>
    [Theory]
    [InlineData("helicopter-transport", 10, 80)]
    [InlineData("plane-bomber", 50, 600)]
    public void Stays_where_he_took_the_stick_until_he_is_sent_elsewhere(string template, float speed, float range)
    {
        var (aircraft, pilot) = Man(template, height: 150);
        aircraft.rigidbody!.Velocity = new Vector3(0, 0, speed);
        Play(10);
        for (var i = 0; i < 100; i++)
        {
            Play(1);
            Assert.True(aircraft.Transform.Position.ToGround().Length() < range, $"he is at {aircraft.Transform.Position}");
        }
        pilot.Goto(new Vector3(0, 0, 2000));
        Play(60);
        Assert.True(aircraft.Transform.Position.Z > 600);
    }

    /// <summary>Beyond the edge of the land the sea is deep below its hills: who came back from there would fly into their foot.</summary>
    [Fact]
    public void Climbs_above_the_land_also_beyond_its_edge()
    {
        var hills = new TerrainData(33) { Size = new Vector3(500, 200, 500) };
        var heights = new float[33, 33];
        // One index runs over all 1089 cells: 40 becomes row 1, column 7. The level 0.6 of a size
        // of 200 makes a plateau 120 m high, which the plane must respect though it flies 2500 m
        // aside of it.
        for (var i = 0; i < heights.Length; i++)
            heights[i / 33, i % 33] = 0.6f;
        hills.SetHeights(0, 0, heights);
        new SceneObject("Land").Add(new Terrain { Data = hills });
        var (plane, pilot) = Man("plane-attack", height: 150);
        plane.Transform.Position += new Vector3(2500, 0, 0);
        plane.rigidbody!.Velocity = new Vector3(0, 0, 50);
        pilot.Goto(new Vector3(2500, 0, 2000));
        Play(20);
        Assert.True(plane.Transform.Position.Y > 200, $"{plane.Transform.Position}");
    }

    /// <summary>Two of one side who fly at each other both live.</summary>
    [Theory]
    [InlineData("plane-attack", "plane-bomber", 180)]
    [InlineData("plane-attack", "plane-attack", 90)]
    [InlineData("plane-attack", "helicopter-transport", 180)]
    [InlineData("helicopter-attack", "helicopter-transport", 180)]
    public void Friends_give_way(string first, string second, float angle)
    {
        // The query is lazy: ToArray builds both crews before time runs, otherwise they would
        // first appear during the check at the end.
        var crews = new[] { (first, 0f), (second, angle) }.Select(crew =>
        {
            var (aircraft, pilot) = Man(crew.Item1, height: 150);
            var ahead = Vector3.Transform(Vector3.UnitZ, Maths.FromAngles(0, crew.Item2, 0));
            // Planes start 300 m off at 50 m/s, helicopters 60 m off at 10 m/s, so both reach the
            // middle after six seconds if nobody turns, and twelve seconds cover meeting and
            // parting. The first must be moved away here before Man puts the second at the same
            // spot.
            aircraft.Transform.SetPlace(new Vector3(0, 150, 0) - ahead * (aircraft is Plane ? 300 : 60), Maths.FromAngles(0, crew.Item2, 0));
            aircraft.rigidbody!.Velocity = ahead * (aircraft is Plane ? 50 : 10);
            // Both get the same height, so that they do not miss each other merely by flying at
            // different levels.
            pilot.targetFlightHeight = 150;
            pilot.Goto(new Vector3(0, 0, 0) + ahead * 1000);
            return aircraft;
        }).ToArray();
        Play(12);
        Assert.All(crews, aircraft => Assert.Equal(aircraft.maxHealth, aircraft.health));
    }

    /// <summary>Whatever he does to shake off another, he does not end on the ground.</summary>
    [Fact]
    public void Evades_without_a_crash()
    {
        var (plane, pilot) = Man("plane-attack", height: 150);
        for (var attempt = 0; attempt < 20; attempt++)
        {
            plane.Transform.SetPlace(new Vector3(0, 150, 0), Quaternion.Identity);
            (plane.rigidbody!.Velocity, plane.rigidbody.AngularVelocity) = (new Vector3(0, 0, 50), default);
            var evasion = new Evasion((Plane)plane);
            evasion.RandomizePlaneDefensiveManeuver();
            // The stick is set anew for each slice of 0.05 seconds, as the manoeuvre goes by the
            // present height. The height is checked as often, so a dip in the middle of it is
            // found too.
            while (evasion.Runs)
            {
                pilot.stick = evasion.GetPlaneInputManeuver(plane.Transform.Position.Y);
                Play(0.05f);
                Assert.True(plane.Transform.Position.Y > 5, $"attempt {attempt}");
            }
        }
    }

    private static (Aircraft Aircraft, AiActorController Pilot) Man(string template, float height)
    {
        var aircraft = (Aircraft)Put(template);
        aircraft.Transform.Position = new Vector3(0, height, 0);
        Play(0.1f);
        var actor = Soldier(0, -12);
        Assert.True(actor.EnterSeat(aircraft.seats[0], kickOutOccupant: false));
        _ = new Squad([actor], squadVehicle: aircraft);
        Play(0.1f);
        return (aircraft, Mind(actor));
    }
}
