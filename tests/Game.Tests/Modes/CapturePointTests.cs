/*
 * Drives a CapturePoint by calling UpdateOwner with head counts for blue and red, so most tests
 * need no soldiers at all. The constructor gives the point to team 1 and sets four contested spawn
 * places 10 away along the axes. Control moves with elapsed time, so Play and UpdateOwner have to
 * alternate, as in Hold and TimeUntil. It sinks from 1 to 0.01, where the point turns neutral, and
 * then climbs back to 1 for the new owner.
 */
namespace Game.Tests;

public sealed class CapturePointTests : Yard
{
    private readonly CapturePoint point;

    public CapturePointTests()
    {
        var place = new SceneObject("Point");
        var contested = new SceneObject("Contested", place);
        foreach (var (x, z) in new[] { (0, 10), (10, 0), (0, -10), (-10, 0) })
            new SceneObject("Place", contested).Transform.Position = new Vector3(x, 0, z);
        point = place.Add(new CapturePoint { contestedSpawnpointContainer = contested.Transform });
        point.SetOwner(1, initialOwner: true);
    }

    [Theory]
    [InlineData(1, 0, 1, 9.5f, 28.3f)]
    [InlineData(3, 1, 1, 7.4f, 22)]
    [InlineData(1, 0, 5, 1.9f, 5.7f)]
    public void It_falls_and_rises_with_the_majority(int attackers, int defenders, float captureRate, float secondsToNeutral, float secondsToOwner)
    {
        // The rate divides the time: 9.5 seconds at rate 1 become 1.9 at rate 5.
        point.captureRate = captureRate;
        Assert.Equal(secondsToNeutral, TimeUntil(() => point.owner == -1), 0.1f);
        Assert.Equal((0, 0.01f), (point.pendingOwner, point.control));
        // Counted from the moment the point became neutral, as each call of TimeUntil takes its
        // own start.
        Assert.Equal(secondsToOwner, TimeUntil(() => point.owner == 0), 0.1f);
        Assert.Equal(1, point.control);

        float TimeUntil(Func<bool> happens)
        {
            var start = Clock.Time;
            // Gives up after 60 seconds, so a point that never changes fails the comparison
            // instead of hanging the test.
            while (!happens() && Clock.Time < start + 60)
            {
                Play(1 / 60f);
                point.UpdateOwner([], attackers, defenders);
            }
            return Clock.Time - start;
        }
    }

    [Fact]
    public void Owners_take_back_what_is_half_lost()
    {
        // Three steps: a majority too brief to reach neutral, a balance that settles nothing in 20
        // seconds, and owners alone who win everything back.
        Hold(2, 0, 3);
        Assert.InRange(point.control, 0.01f, 0.9f);
        Hold(2, 2, 20);
        Assert.InRange(point.control, 0.01f, 0.9f);
        Hold(0, 2, 20);
        Assert.Equal((1, 1), (point.control, point.owner));
    }

    /// <summary>Scripts hide points and show them again in the midst of a battle.</summary>
    [Fact]
    public void A_point_that_was_hidden_does_not_fall_at_once()
    {
        point.Object.SetActive(false);
        Play(60);
        point.Object.SetActive(true);
        // Control sinks by about 0.1 a second here, 0.99 over 9.5 seconds, so one second leaves
        // near 0.9. Had the hidden minute counted, the point would have fallen.
        Hold(1, 0, 1);
        Assert.InRange(point.control, 0.8f, 0.95f);
    }

    /// <summary>Scripts can make the zone smaller or larger during a battle.</summary>
    [Fact]
    public void The_edge_shows_how_far_the_zone_reaches()
    {
        var edge = new SceneObject("Edge").Add<ModelRenderer>();
        var other = new SceneObject("Other point").Add(new CapturePoint { rangeCylinder = edge });
        Play(0.1f);
        // No range was set, so 25 is the default. The mesh itself must follow a later change,
        // after some time has been played.
        Assert.Equal(25, edge.Mesh!.Bounds.Max.X, 0.1f);
        other.captureRange = 8;
        Play(0.1f);
        Assert.Equal(8, edge.Mesh!.Bounds.Max.X, 0.1f);
    }

    [Fact]
    public void Defenders_appear_behind_the_back_of_attackers()
    {
        var attacker = Soldier(1, 12);
        Play(0.1f);
        point.UpdateOwner([attacker.actorIndex], 1, 0);
        Assert.True(point.isContested);
        Assert.False(point.IsSafe());
        Assert.True(attacker.IsHighPriorityTarget());
        // Places are drawn by chance; 40 draws make it all but certain that each allowed one turns
        // up. The one at (0, 0, 10) has to be missing, which leaves three of four.
        var places = Enumerable.Range(0, 40).Select(_ => point.GetSpawnPosition()).Distinct().ToArray();
        Assert.Equal(3, places.Length);
        Assert.DoesNotContain(new Vector3(0, 0, 10), places);
    }

    /// <summary>Then some of those who come to its defence bring rockets.</summary>
    [Fact]
    public void It_knows_that_vehicles_attack_it()
    {
        var (attacker, jeep) = (Soldier(1, 12), Content.Load<Template>("prefabs/vehicles/jeep")!.Make().Get<Vehicle>()!);
        Play(0.1f);
        Assert.False(IsAttackedByVehicles());
        Assert.True(attacker.EnterSeat(jeep.seats[0], kickOutOccupant: false));
        Assert.True(IsAttackedByVehicles());
        attacker.LeaveSeat(forcedByFallingOver: false);
        Assert.False(IsAttackedByVehicles());

        // The flag is worked out by UpdateOwner, so it must run again before each reading.
        bool IsAttackedByVehicles()
        {
            point.UpdateOwner([attacker.actorIndex], 1, 0);
            return point.isUnderAttackByVehicles;
        }
    }

    [Fact]
    public void A_closed_point_never_moves()
    {
        point.canCapture = false;
        Hold(5, 0, 20);
        Assert.Equal((1, 1, false), (point.control, point.owner, point.isContested));
    }

    /// <summary>
    /// Plays ten steps a second and reports the same head counts after each, with no actual
    /// soldiers listed.
    /// </summary>
    private void Hold(int blue, int red, float seconds)
    {
        for (var i = 0; i < seconds * 10; i++)
        {
            Play(0.1f);
            point.UpdateOwner([], blue, red);
        }
    }
}
