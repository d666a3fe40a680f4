/*
 * Checks what a scanned graph holds: areas and the links between them, look-ups of the nearest
 * node, the triangles, a picture of them, and ground taken from a chosen layer. Each test builds a
 * level with NavFixture, scans it, and then reads or changes its nodes directly. MakeIslands gives
 * two pieces of ground, x 0 to 12 and 28 to 40, whose gap keeps them in separate areas unless a
 * link joins them.
 */
namespace Engine.Tests;

public sealed class GraphTests
{
    private static readonly NavQuery any = new() { Walkable = null };

    private static NavFixture MakeIslands() => new NavFixture().Ground(0, 0, 12, 20).Ground(28, 0, 40, 20).Scan();

    [Fact]
    public void Areas_hold_while_somebody_walks_over_them_and_makes_nodes_unwalkable()
    {
        var level = MakeIslands();
        var kept = level.Graph.Nearest(new Vector3(2, 0, 2)).Node!.Area;
        // The lambda reads kept anew at each call, so a second Prune works with the other island's
        // number. It compares areas while it changes walkability, which only works if that change
        // leaves the area numbers alone during the walk.
        void Prune() => level.Graph.Walk(node =>
        {
            node.Walkable = node.Area == kept;
            return true;
        });
        Prune();
        Assert.All(level.Graph.Nodes.ToArray(), node => Assert.Equal(node.Position.X < 20, node.Walkable));

        // The other island can be brought back by its own number.
        kept = level.Graph.Nearest(new Vector3(35, 0, 2)).Node!.Area;
        Prune();
        Assert.All(level.Graph.Nodes.ToArray(), node => Assert.Equal(node.Position.X > 20, node.Walkable));
        Assert.NotEqual(level.Graph.Nearest(new Vector3(2, 0, 2)).Node!.Area, kept);
    }

    [Fact]
    public void Links_join_areas_and_their_end_parts_them()
    {
        var level = new NavFixture().Ground(0, 0, 12, 20).Ground(28, 0, 40, 20).Link(new(12, 0, 5), new(28, 0, 5)).Scan();
        var (west, east) = (level.Graph.Nearest(default).Node!, level.Graph.Nearest(new(40, 0, 0)).Node!);
        Assert.Equal(west.Area, east.Area);
        // Graph 1 holds the link's points, because the fixture adds the mesh graph first. Cutting
        // both ways matters: the ground nodes have links to these points too, and one left over
        // would still lead across.
        level.World.Graphs[1]!.Walk(node =>
        {
            node.UnlinkAll(bothWays: true);
            return true;
        });
        Assert.NotEqual(west.Area, east.Area);
    }

    [Fact]
    public void Look_up_keeps_to_its_filters()
    {
        var level = MakeIslands();
        var shore = new Vector3(15, 0, 10);
        var near = level.World.Nearest(shore, new NavQuery());
        Assert.InRange(near.Position.X, 11, 12);
        Assert.Null(level.World.Nearest(shore, new NavQuery { MaxDistance = 2 }).Node);
        // A mask of 2 has only bit 1 set, which stands for graph 1, and this level has only graph
        // 0.
        Assert.Null(level.World.Nearest(shore, new NavQuery { GraphMask = 2 }).Node);
        Assert.InRange(level.World.Nearest(shore, new NavQuery { Area = level.Graph.Nearest(new(35, 0, 10)).Node!.Area }).Position.X, 28, 29);

        near.Node!.Tag = 7;
        Assert.NotSame(near.Node, level.World.Nearest(shore, new NavQuery { TagMask = ~(1 << 7) }).Node);
        near.Node.Walkable = false;
        Assert.NotSame(near.Node, level.World.Nearest(shore, new NavQuery()).Node);
        Assert.Same(near.Node, level.World.Nearest(shore, any).Node);
        // Asked without a query, the graph still gives the unwalkable node, while the world's
        // look-up with a default query passes it over.
        Assert.Same(near.Node, level.Graph.Nearest(shore).Node);
    }

    /// <summary>Cover is looked for outwards from the edges, so the order of the corners matters.</summary>
    [Fact]
    public void Triangles_cover_the_ground_clockwise_seen_from_above()
    {
        var level = new NavFixture().Ground(-5, -5, 45, 45).Scan();
        var nodes = level.Graph.Nodes.ToArray();
        Assert.All(nodes, node => Assert.True(node.Normal.Y > 0.99f));
        // The ground reaches 5 beyond the scanned bounds on each side, so no rim is lost to the
        // walker's radius and the full 40 by 40 must be covered. Dividing by 1e6 turns square
        // millimetres into square metres.
        Assert.Equal(40 * 40, nodes.Sum(node => node.SurfaceAreaMm2) / 1e6, 0.01);
        Assert.All(nodes, node => Assert.True(node.ContainsXZ(node.RandomPointOnSurface() + Vector3.UnitY)));
        Assert.Equal(nodes.Length * 3, level.Graph.ToMesh(_ => Color.White).Positions.Length);
    }

    [Fact]
    public void Pictures_show_ground_walls_and_paths()
    {
        var level = new NavFixture().Ground(0, 0, 40, 40).Box(15, 0, -1, 17, 3, 25).Scan();
        var picture = new NavPicture(new Bounds(Vector3.Zero, new Vector3(40, 0, 40)), 80);
        picture.Draw(level.Graph);
        picture.Draw([new(30, 0, 5), new(30, 0, 15)], new Color(1, 0, 0));
        var file = Path.GetTempFileName();
        picture.Save(file);
        var image = StbImageSharp.ImageResult.FromMemory(File.ReadAllBytes(file), StbImageSharp.ColorComponents.RedGreenBlue);
        File.Delete(file);

        Assert.True(Red(25, 35) is > 100 and < 255);
        Assert.True(Red(15, 10) < 60);
        Assert.Equal(255, Red(30, 10));

        // There are two pixels to the metre, three bytes to the pixel, and the top row has the
        // greatest z. Red(25, 35) reads row 79 - 70 = 9 and column 50, so byte (9 * 80 + 50) * 3 =
        // 2310.
        int Red(int x, int z) => image.Data[((79 - z * 2) * 80 + x * 2) * 3];
    }

    /// <summary>Water is a drawn surface on a layer of its own; the ground rises out of it and lies below it.</summary>
    [Fact]
    public void Boats_keep_to_the_water()
    {
        var level = new NavFixture().Ground(0, 0, 40, 40, 1).Box(10, 1, 10, 20, 5, 20).Box(-1, 2.9f, -1, 41, 3, 41, layer: 4);
        level.Scan(NavFixture.Settings with { LayerMask = 1 << 0 | 1 << 4, MaxSlope = 1, ClimbHeight = 0.01f, CharacterRadius = 2, CellSize = 0.5f });
        var path = level.Find(new(5, 3, 5), new(25, 3, 25));
        Assert.True(path.Found);
        Assert.All(path.Points, point => Assert.Equal(3, point.Y, 0.01f));
        // The island spans 10 to 20 and the boat's radius is 2, so its nodes should keep outside 8
        // to 22; the bounds here leave 1 m, or two cells, to spare.
        Assert.All(path.Nodes, node => Assert.False(node.Position.X is > 9 and < 21 && node.Position.Z is > 9 and < 21));
    }
}
