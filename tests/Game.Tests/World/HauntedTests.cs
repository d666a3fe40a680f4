namespace Game.Tests;

/// <summary>What leads the player through haunted nights, and what waits there.</summary>
public sealed class HauntedTests : PlayerCourse
{
    /// <summary>Fifteen quick hits push it over; between slow ones it finds its balance again. The third fall is its last.</summary>
    [Theory]
    [InlineData(15, 0.1f, 2)]
    [InlineData(14, 0.1f, 3)]
    [InlineData(30, 0.5f, 3)]
    public void A_ghost_falls_under_quick_hits_only(int hits, float pause, int health)
    {
        var ghost = Make("haunted/ghost").Get<Ghost>()!;
        Play(0.05f);
        ghost.isCharging = true;
        for (var hit = 0; hit < hits; hit++)
        {
            ghost.Damage(null, new(1, 1, default, default, default));
            Play(pause);
        }
        Assert.Equal(health, ghost.health);
    }

    [Fact]
    public void The_last_fall_of_a_ghost_opens_the_way_on()
    {
        var track = new SceneObject("Track").Add<SpiritTrack>();
        var ghost = Make("haunted/ghost").Get<Ghost>()!;
        Play(0.05f);
        ghost.health = 1;
        (ghost.isCharging, ghost.push) = (true, 1.1f);
        Play(0.05f);
        Assert.True(ghost == null);
        Assert.Equal(1, track.encounterIndex);
    }

    /// <summary>The mesh has room for a limited number of lights, however long the way is.</summary>
    [Theory]
    [InlineData(100, 100)]
    [InlineData(3000, 1820)]
    public void Lights_lie_evenly_along_the_whole_way(int metres, int groups)
    {
        // To and fro on the ground that is there.
        var way = Enumerable.Range(0, metres + 1).Select(step => new Vector3(step % 200 < 100 ? step % 100 : 100 - step % 100, 0, 0)).ToList();
        var lights = new SceneObject("Lights").Add<ModelRenderer>();
        for (var work = CrumbMesh.Lay(way, lights); work.MoveNext();)
            Assert.Null(lights.Mesh);
        var mesh = lights.Mesh!;
        Assert.Equal(groups * 36, mesh.Positions.Length);
        Assert.InRange(mesh.Uvs[^1].X, metres - 2, metres);
        Assert.InRange(mesh.Uvs[mesh.Uvs.Length / 2].X, metres * 0.48f, metres * 0.52f);
    }

    [Fact]
    public void A_scroll_that_was_read_is_kept()
    {
        Spawn();
        Make("haunted/scroll-4", Player.Position() + new Vector3(5, 0, 0));
        Play(0.1f);
        Assert.Equal(new bool[6], SpiritTrack.GetScrolls());
        Player.SpawnAt(Player.Position() + new Vector3(4, 0, 0), Quaternion.Identity, Mind.GetLoadout());
        Play(0.1f);
        Assert.Equal([false, false, false, true, false, false], SpiritTrack.GetScrolls());
    }
}
