/*
 * Checks which cover CoverManager offers a soldier, where it sees close quarters, and when bots
 * take or leave their cover. The tests that need a manager place their points with Cover before
 * StartGame runs, usually through Start, which also lays the ground volume that the cells divide.
 * Distances and facings are chosen so that one rule at a time decides the result.
 */
namespace Game.Tests;

public sealed class CoverTests : Yard
{
    /// <summary>
    /// With yaw 0 the point faces along +Z, with 180 along -Z.
    /// </summary>
    private static CoverPoint Cover(float x, float z, float yaw = 0)
    {
        var cover = new SceneObject("Cover").Add(new CoverPoint { type = CoverPoint.Type.Crouch });
        cover.Transform.SetPlace(new Vector3(x, 0, z), Maths.FromAngles(0, yaw, 0));
        return cover;
    }

    /// <summary>A volume of so many metres with its corner at the origin.</summary>
    private static CoverManager Start(float size)
    {
        var box = new SceneObject("Ground").Add<PathfindingBox>();
        // The box is centred on its position, so half the size puts its corner at the origin: 600
        // m reach from 0 to 600.
        box.Transform.Position = new Vector3(size / 2, 0, size / 2);
        box.Transform.LocalScale = new Vector3(size, 10, size);
        var manager = new SceneObject("Cover").Add<CoverManager>();
        manager.StartGame();
        return manager;
    }

    /// <summary>Cells of 18.75 m, 25 m and 12.5 m with more than 6, 10 and 3 points.</summary>
    [Theory]
    [InlineData(600, 6, false)]
    [InlineData(600, 7, true)]
    [InlineData(400, 10, false)]
    [InlineData(400, 11, true)]
    [InlineData(100, 3, false)]
    [InlineData(100, 4, true)]
    public void Many_covers_close_together_make_close_quarters(float size, int count, bool isClose)
    {
        // Even eleven points span only 1 m, from x = 30 to 31, so they share a cell with the place
        // asked about. With cells of 18.75 m, both 30 and 33 fall between 18.75 and 37.5.
        for (var i = 0; i < count; i++)
            Cover(30 + i * 0.1f, 30);
        Start(size);
        Assert.Equal(isClose, CoverManager.IsInCqcCell(new Vector3(33, 0, 33)));
        // Outside the volume the answer has to be false, not an index below zero.
        Assert.False(CoverManager.IsInCqcCell(new Vector3(-5, 0, 33)));
    }

    [Fact]
    public void The_nearest_free_cover_that_shields_is_taken()
    {
        // From (40, 40) the taken point is 0 m away, back 1.5 m, ahead 4 m and far 20 m.
        CoverPoint ahead = Cover(40, 44), back = Cover(40, 41.5f, 180), taken = Cover(40, 40), far = Cover(40, 60);
        taken.taken = true;
        var manager = Start(600);
        var here = new Vector3(40, 0, 40);
        Assert.Same(back, manager.ClosestVacant(here));
        // Back is nearer but faces the other way. The direction points mostly upwards, and still
        // its level part decides.
        Assert.Same(ahead, manager.GetCoverPositionAgainstDirection(here, new Vector3(0.5f, 3, 1)));
        Assert.Same(ahead, manager.GetCoverPositionAgainstTarget(here, new Vector3(40, 1, 90)));
        Assert.Same(ahead, manager.ClosestVacantCoveringAwayFrom(here));
        // The wall stands between the covers and the target at z = 90, so no point has a clear
        // line to it any more.
        Block(new Vector3(40, 2, 80), new Vector3(10, 4, 1));
        Assert.Null(manager.GetCoverPositionAgainstTarget(here, new Vector3(40, 1, 90)));
        ahead.taken = back.taken = true;
        Assert.Null(manager.ClosestVacant(here));
        // Far lies exactly 20 m from the first place and is not found; from 0.1 m nearer it is, so
        // the reach ends just below 20 m.
        Assert.Same(far, manager.ClosestVacant(here with { Z = 40.1f }));
    }

    [Fact]
    public void Nobody_hides_behind_a_fence_that_is_gone()
    {
        // The fence spans x = 38 to 42, in front of behind but not of beside. Once it is gone, the
        // point 1 m away loses to the one 3 m away.
        var fence = Block(new Vector3(40, 1, 41), new Vector3(4, 2, 0.4f));
        CoverPoint behind = Cover(40, 40), beside = Cover(44, 40);
        var manager = Start(600);
        Assert.Same(behind, manager.ClosestVacant(new Vector3(41, 0, 40)));
        new SceneObject("Weak").Add(new Destructible { disableOnDeath = [fence] }).Shatter();
        Assert.Same(beside, manager.ClosestVacant(new Vector3(41, 0, 40)));
    }

    [Theory]
    [InlineData(30, true)]
    [InlineData(90, false)]     // in the open
    public void Who_is_shot_at_among_houses_hides_though_he_sees_nobody(float place, bool hides)
    {
        // Eight points exceed the six allowed in a cell of 18.75 m, so z = 30 lies in close
        // quarters, while z = 90 is in an empty cell.
        for (var i = 0; i < 8; i++)
            Cover(30 + i * 0.5f, 30);
        Start(600);
        GameManager.instance.ingame = true;
        GameManager.GameParameters().playerTeam = -1;
        var bot = ActorManager.CreateAIActor(0);
        bot.SpawnAt(new Vector3(33, 0, place), Quaternion.Identity, new() { primary = WeaponManager.instance.weapons[0] });
        // Without new orders the squad does not send him elsewhere during the wait.
        _ = new Squad([bot.controller]) { allowRequestNewOrders = false };
        Play(13);       // new squads do not hide at once
        Assert.False(Mind(bot).HasCover());
        Mind(bot).MarkTakingFireFrom(Vector3.UnitZ);
        Play(1);
        Assert.Equal(hides, Mind(bot).HasCover());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_is_sent_to_a_vehicle_leaves_his_cover_to_others(bool waitsForIt)
    {
        var (cover, mind) = (Cover(3, 3), Mind(Soldier()));
        var squad = new Squad([mind]);
        Assert.True(mind.EnterCover(cover));
        // A squad that waits to be picked up has no target vehicle yet, but the cover must be
        // given free all the same.
        if (waitsForIt)
            squad.PickUpPassengersAt(new Vector3(0, 0, 20));
        else
            mind.GotoAndEnterVehicle(new SceneObject("truck").Add<Vehicle>());
        Assert.Equal((!waitsForIt, false), (mind.HasTargetVehicle(), cover.taken));
    }

    [Fact]
    public void Without_ground_for_men_there_are_no_cells()
    {
        var cover = Cover(3, 3);
        // No PathfindingBox exists here. The plain search for the nearest point still works, but
        // the search by direction finds nothing, although the point faces the right way.
        var manager = new SceneObject("Cover").Add<CoverManager>();
        manager.StartGame();
        Assert.Same(cover, manager.ClosestVacant(Vector3.Zero));
        Assert.Null(manager.GetCoverPositionAgainstDirection(Vector3.Zero, Vector3.UnitZ));
        Assert.False(CoverManager.IsInCqcCell(Vector3.Zero));
    }
}
