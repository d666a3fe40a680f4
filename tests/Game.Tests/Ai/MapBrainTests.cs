/*
 * Checks what a scan of the level yields: places to hide, ways on foot, links and ladders,
 * penalties and landing zones. A typical test lays blocks on the ground, calls Scan, and then asks
 * the cover points, the graph or a walking soldier about the result. Whatever shapes the level has
 * to stand before Scan, because the graph is built from what is there at that moment. The scanned
 * world is shared through NavWorld.Active and the scene, so helpers and tests reach it without
 * passing it on. Searches and soldiers advance only while frames are played.
 */
namespace Game.Tests;

/// <summary>Ways, links and cover on small plain ground that is scanned as a level is.</summary>
public sealed class MapBrainTests : Yard
{
    /// <summary>
    /// Builds the ground, the marks and the manager in this order, since the scan reads the box and
    /// the relevant points out of the scene. The box is 60 m wide around the origin, so usable
    /// places lie within 30 m of it along X and Z. Called without points it leaves no mark at all,
    /// which one test relies on.
    /// </summary>
    private static PathfindingManager Scan(params Vector3[] relevant)
    {
        var box = new SceneObject("Ground").Add(new PathfindingBox { cellSize = 0.25f, characterRadius = 0.4f, coverPointSpacing = 0.1f, maxSlope = 42 });
        box.Transform.LocalScale = new Vector3(60, 20, 60);
        foreach (var place in relevant)
            new SceneObject("Relevant").Add<PathfindingRelevantPoint>().Transform.Position = place;
        var manager = new SceneObject("Paths").Add<PathfindingManager>();
        manager.ScanCustomLevel();
        manager.SetupGraphMasks();
        return manager;
    }

    /// <summary>
    /// The answer comes through a callback, so frames must run until it is there. After 100 frames
    /// the wait ends and null is returned in spite of the return type; the caller then fails on its
    /// first use of it.
    /// </summary>
    private static NavPath Path(Vector3 from, Vector3 to)
    {
        NavPath? answer = null;
        NavWorld.Active!.Request(new PathRequest { Start = from, End = to, Done = path => answer = path });
        for (var frames = 0; answer is null && frames < 100; frames++)
            Loop.Frame(1 / 60.0);
        return answer!;
    }

    /// <summary>Men stand up over a low wall and lean past the edges of a high one; a step hides nobody.</summary>
    [Theory]
    [InlineData(0.5f, 8, new CoverPoint.Type[0])]
    [InlineData(1.2f, 8, new[] { CoverPoint.Type.Crouch })]
    [InlineData(2.5f, 8, new[] { CoverPoint.Type.LeanLeft, CoverPoint.Type.LeanRight })]
    [InlineData(2.5f, 1, new[] { CoverPoint.Type.LeanLeft, CoverPoint.Type.LeanRight })]
    public void Height_and_width_of_a_wall_tell_how_it_covers(float height, float width, CoverPoint.Type[] expected)
    {
        // Centred at half its height, the wall stands on the ground at Y 0.
        Block(new Vector3(0, height / 2, 0), new Vector3(width, height, 0.6f));
        Scan(new Vector3(10, 0, 10));
        var covers = Scenes.FindAll<CoverPoint>();
        // Order sorts by the value of the enum, so the expected types in the rows above must stand
        // in that order. An empty list means that the step of 0.5 m gave no cover.
        Assert.Equal(expected, covers.Select(cover => cover.type).Distinct().Order());
        foreach (var cover in covers)
        {
            var place = cover.Transform.Position;
            Assert.Equal(0, place.Y, 0.05f);
            // Horizontal distance from the wall's outline, where 0.3 is half its thickness. With a
            // width of 8, a place at X 4.3 and Z 0.7 gives (0.3, 0.4) and so 0.5 m. Negative parts
            // are cut to zero, so beside the long face only Z counts, and a place inside the wall
            // gives 0 and fails.
            var gap = Vector2.Max(new Vector2(MathF.Abs(place.X) - width / 2, MathF.Abs(place.Z) - 0.3f), Vector2.Zero);
            Assert.InRange(gap.Length(), 0.25f, 0.95f);
            // At 0.6 m the ray meets the low wall of 1.2 m as well as the high one. It proves that
            // the cover faces the wall and stands less than a metre from it.
            Assert.True(Physics.Raycast(place + Vector3.UnitY * 0.6f, cover.Transform.Forward, out _, 1), $"{cover.type} at {place} looks into the open");
        }
    }

    /// <summary>A second wall right behind the first one must not draw him into the first.</summary>
    [Fact]
    public void Nobody_hides_inside_a_wall()
    {
        // The offset is turned along with the walls, so they stay parallel. Their centres are 0.65
        // m apart and each is 0.3 m thick, which leaves a slit of 0.35 m, narrower than the radius
        // of 0.4 m a man is scanned with.
        var turn = Maths.FromAngles(0, 33, 0);
        foreach (var behind in new[] { 0, 0.65f })
            Block(Vector3.Transform(new Vector3(0, 0.5f, behind), turn), new Vector3(8, 1, 0.3f)).Transform.Rotation = turn;
        Scan(new Vector3(10, 0, 10));
        var covers = Scenes.FindAll<CoverPoint>();
        Assert.NotEmpty(covers);
        // The small sphere hangs at 0.7 m, below the top of the walls at 1 m, so it touches
        // something if the place lies within either of them.
        Assert.DoesNotContain(covers, static cover => Physics.CheckSphere(cover.Transform.Position + 0.7f * Vector3.UnitY, 0.1f));
    }

    /// <summary>Right is where the right hand of a soldier is who faces his cover.</summary>
    [Fact]
    public void He_leans_towards_the_near_edge()
    {
        Block(new Vector3(0, 1.5f, 0), new Vector3(8, 3, 0.6f));
        Scan(new Vector3(10, 0, 10));
        // Keeps the places that look along +Z at the long face. Those at the narrow ends look
        // along X, where the sign of X says nothing about left and right.
        var before = Scenes.FindAll<CoverPoint>().FindAll(cover => cover.Transform.Forward.Z > 0.9f);
        Assert.NotEmpty(before);
        Assert.All(before, cover => Assert.Equal(cover.Transform.Position.X > 0 ? CoverPoint.Type.LeanRight : CoverPoint.Type.LeanLeft, cover.type));
        // The point to be seen lies 10 m ahead and 1 m towards the nearer edge, behind a wall 3 m
        // high. It can only come into view past that edge, so the side he leans to has to be the
        // right one.
        Assert.All(before, cover => Assert.True(cover.CanSee(cover.Transform.Position + new Vector3(0, 1.5f, 10) + cover.Transform.Right * MathF.Sign(cover.Transform.Position.X))));
    }

    /// <summary>He was looking for a way elsewhere when he chose his cover behind the house, or a fight drew him aside afterwards.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Nobody_walks_through_a_wall_into_cover(bool isEarlier)
    {
        Block(new Vector3(0, 1.5f, 0), new Vector3(20, 3, 0.6f));
        Scan(new Vector3(10, 0, 10));
        var cover = Scenes.FindAll<CoverPoint>().Find(cover => cover.Transform.Position.Z > 0)!;
        // Both his start and the other goal lie on the near side of the wall, the cover on the far
        // side. The other goal has the same X as the cover, so a straight line from there to the
        // cover would cross the wall.
        var (mind, elsewhere) = (Mind(Soldier(0, -5)), new Vector3(cover.Transform.Position.X, 0, -8));
        // No frame runs between this command and EnterCover, so the first search is still open
        // when the second goal is set, and its late answer must not be taken for the way to the
        // cover.
        if (isEarlier)
            mind.Goto(elsewhere);
        mind.EnterCover(cover);
        if (!isEarlier)
        {
            Play(0.5f);
            mind.Goto(elsewhere);
        }
        // The wall is 0.6 m thick and he is looked at ten times a second, so at less than 6 m/s he
        // can't slip through between two looks.
        for (var time = 0f; time < 30 && !mind.InCover(); time += 0.1f)
        {
            Play(0.1f);
            var place = mind.actor.Position();
            Assert.False(MathF.Abs(place.X) < 10 && MathF.Abs(place.Z) < 0.3f, $"he is in the wall, at {place}");
        }
        Assert.True(mind.InCover() && Vector3.Distance(cover.Transform.Position, mind.actor.Position()) < 1, $"{mind.actor.Position()}");
    }

    [Fact]
    public void Nobody_runs_to_a_grenade_because_he_was_about_to_go_there()
    {
        Scan(new Vector3(0, 0, 10));
        var mind = Mind(Soldier());
        // The search for this way is still open when he is told to flee. Its goal lies beyond the
        // grenade at Z 4, so if its answer were followed he would end at a positive Z.
        mind.Goto(new Vector3(0, 0, 20));
        mind.FleeAndDiveFrom(new Vector3(0, 0, 4), diveTime: 3, diveRange: 10);
        Play(1.5f);
        Assert.True(mind.actor.Position().Z < 0, $"{mind.actor.Position()}");
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_way_leads_over_a_ladder(bool isLoaded)
    {
        // The house reaches from Z 6 to 14 and its roof lies at 4 m. The ladder stands 0.2 m
        // before the wall, and its exit of 1.5 m ends at Z 7.3, well on the roof.
        Block(new Vector3(0, 2, 10), new Vector3(8, 4, 8));
        var ladder = new SceneObject("Ladder").Add(new Ladder { height = 4, topExitDirection = new Vector3(0, 0, 1.5f) });
        ladder.Transform.Position = new Vector3(0, 0, 5.8f);
        var manager = Scan(new Vector3(0, 0, -10));
        // Saving and loading replaces the graph by one read from bytes. The ladder has to know its
        // nodes in that graph too, or the comparisons by identity below fail.
        if (isLoaded)
            manager.LoadCustomGraphCache(NavWorld.Active!.Save(nodes: true, editorSettings: false));
        Play(0.6f);

        Assert.Same(ladder, ActorManager.GetLadderWithNode(ladder.bottomNode!));
        var path = Path(new Vector3(0, 0, -10), new Vector3(2, 4, 12));
        Assert.False(path.Error);
        // IndexOf gives -1 if the way avoids the ladder. Demanding more than 0 also asks for a
        // stretch on foot before it, and makes the next index the node he climbs to.
        var bottom = path.Nodes.IndexOf(ladder.bottomNode!);
        Assert.True(bottom > 0);
        Assert.Same(ladder.topNode, path.Nodes[bottom + 1]);
        // Without its first letter the word is found in both spellings, with a capital and
        // without.
        Assert.DoesNotContain(logged, line => line.Contains("adder"));
    }

    /// <summary>On foot he climbs it; under a canopy he takes no hold of it from high above.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(100)]
    public void A_ladder_is_taken_by_who_stands_at_it(float height)
    {
        Block(new Vector3(0, 2, 10), new Vector3(8, 4, 8));
        new SceneObject("Ladder").Add(new Ladder { height = 4, topExitDirection = new Vector3(0, 0, 1.5f) }).Transform.Position = new Vector3(0, 0, 5.8f);
        Scan(new Vector3(0, 0, -10));
        Play(0.6f);
        var soldier = Soldier(z: -5, height: height);
        if (height > 0)
            soldier.FallOver();
        // Twenty seconds, enough for the walk and for the descent from 100 m.
        for (var frames = 0; frames < 1200; frames++)
        {
            // The goal is given again in each frame. Whoever falls gets it only once his canopy is
            // open, so he steers towards the house while still high above the ladder.
            if (height == 0 || soldier.parachuteDeployed)
                Mind(soldier).Goto(new Vector3(2, 4, 12));
            // Taken before the frame, because taking hold of the ladder may itself move him. The
            // ladder ends at 4 m, so from above 5 m he has no business on it.
            var before = soldier.Position().Y;
            Loop.Frame(1 / 60.0);
            Assert.False(soldier.IsOnLadder() && (soldier.fallenOver || before > 5), $"on the ladder from {before:0} m");
        }
        Assert.Equal((false, 100, 4), (soldier.dead, soldier.health, MathF.Round(soldier.Transform.Position.Y)));
    }

    [Theory]
    [InlineData(false, true)]
    [InlineData(true, false)]
    public void A_one_way_link_leads_down_only(bool oneWay, bool leadsUp)
    {
        Block(new Vector3(0, 2, 10), new Vector3(8, 4, 8));
        var roof = new SceneObject("Jump").Add(new PathfindingLink { oneWay = oneWay, end = new SceneObject("street").Transform });
        (roof.Transform.Position, roof.end!.Position) = (new Vector3(0, 4, 8), new Vector3(0, 0, 3));
        // Street and roof are both marked as relevant. Without the second mark the roof might be
        // taken out of the graph, and the way down would fail for another reason than the link.
        Scan(new Vector3(0, 0, -10), new Vector3(0, 4, 10));
        Vector3 top = new(0, 4, 12), street = new(0, 0, -10);
        Assert.False(Path(top, street).Error);
        // A way up counts only if it has no error and its last point lies above 3 m. One that ends
        // in the street below the goal is no way up.
        Assert.Equal(leadsUp, Path(street, top) is { Error: false } up && up.Points[^1].Y > 3);
    }

    /// <summary>Nobody needs the roof, so no way leads there; without any mark, nothing is taken away.</summary>
    [Theory]
    [InlineData(true, 0)]
    [InlineData(false, 4)]
    public void Only_ground_that_matters_is_kept(bool isMarked, float height)
    {
        Block(new Vector3(0, 2, 10), new Vector3(8, 4, 8));
        Scan(isMarked ? [new Vector3(0, 0, -10)] : []);
        // Asked for the middle of the roof, the manager gives the nearest node that is left: on
        // the roof at 4 m, or on the ground at 0 if only the street was marked.
        Assert.Equal(height, PathfindingManager.FindClosestNode(new Vector3(0, 4, 10), PathfindingBox.Type.Infantry)!.Position.Y, 0.3f);
    }

    /// <summary>
    /// The box is meant for one kind, and the graph looked at is that of the infantry. A box for
    /// cars therefore changes nothing there. An unwalkable box closes the nodes and leaves their
    /// penalty at 0, although it carries 5000.
    /// </summary>
    [Theory]
    [InlineData(false, PathfindingBox.Type.Car, 0, true)]
    [InlineData(false, PathfindingBox.Type.Infantry, 5000, true)]
    [InlineData(true, PathfindingBox.Type.Infantry, 0, false)]
    public void Avoidance_boxes_concern_their_kind(bool unwalkable, PathfindingBox.Type type, uint penalty, bool walkable)
    {
        var box = new SceneObject("Mud").Add(new AvoidanceBox { applyToAllTypes = false, type = type, unwalkable = unwalkable, penalty = 5000 });
        box.Transform.LocalScale = new Vector3(40, 4, 40);
        var manager = Scan(Vector3.Zero);
        manager.ApplyAvoidanceBoxes();
        // Counted because the checks sit inside the walk: if no node lay in the box, none of them
        // would run and the test would pass unseen.
        var inside = 0;
        NavWorld.Active!.Graphs[0]!.Walk(node =>
        {
            if (!box.Contains(node.Position))
                return true;
            inside++;
            Assert.Equal((penalty, walkable), (node.Penalty, node.Walkable));
            return true;
        });
        Assert.True(inside > 0);
    }

    [Fact]
    public void Old_marks_of_a_route_go_when_new_ones_come()
    {
        Scan(Vector3.Zero);
        var graph = NavWorld.Active!.AddPointGraph("marks");
        // One node more than the 512 marks that are kept at a time, so the last push has to drive
        // out the oldest.
        var nodes = Enumerable.Range(0, 513).Select(i => graph.Add(new Vector3(i, 0, 0))).ToArray();
        nodes[0].Tag = PathfindingManager.STEEP_TAG;
        foreach (var node in nodes.AsSpan(0, 512))
            PathfindingManager.PushAlternatePathNode(node, PathfindingBox.Type.Car, team: 1);
        // Pushing a marked node again neither changes its team nor takes up a place. If it took
        // one, the oldest mark, that of this same node, would go already here.
        PathfindingManager.PushAlternatePathNode(nodes[0], PathfindingBox.Type.Car, team: 0);     // is marked already
        Assert.All(nodes[..512], node => Assert.Equal(PathfindingManager.ALTERNATIVE_PATH_PENALTY_TEAM1_TAG, node.Tag));
        // The 513th mark drives out the first, and that node gets back the steep tag it had
        // before, not an empty one.
        PathfindingManager.PushAlternatePathNode(nodes[512], PathfindingBox.Type.Car, team: 0);
        Assert.Equal((PathfindingManager.STEEP_TAG, PathfindingManager.ALTERNATIVE_PATH_PENALTY_TEAM0_TAG), (nodes[0].Tag, nodes[512].Tag));
    }

    /// <summary>
    /// The last two rows fail on one condition each: the first is level but too small, the second
    /// the largest of them but too steep.
    /// </summary>
    [Theory]
    [InlineData(5e6, 1, 20)]
    [InlineData(1.5e6, 0.97f, 1)]
    [InlineData(1e6, 1, 0)]
    [InlineData(9e6, 0.94f, 0)]
    public void Large_flat_ground_is_best_to_land_on(double area, float normal, double score) =>
        Assert.Equal(score, PathfindingManager.LandingScore(area, normal), 0.01);

    /// <summary>The hall covers the point itself; a helicopter needs its rotor's breadth beside it.</summary>
    [Fact]
    public void Helicopters_land_beside_the_houses()
    {
        Block(new Vector3(0, 4, 0), new Vector3(16, 8, 16));
        var point = new SceneObject("Point").Add<SpawnPoint>();
        point.Transform.Position = new Vector3(0, 0, -9);
        Scan(new Vector3(0, 0, -12)).GenerateLandingZones();
        Assert.True(point.hasGeneratedLandingZone);
        var place = point.generatedLandingZone;
        Assert.Equal(0, place.Y, 0.01f);
        // The larger of the two distances measures a square around the hall, whose walls stand at
        // 8. From 18 on there are 10 m free beside it, and 30 is the edge of the scanned ground.
        Assert.InRange(MathF.Max(MathF.Abs(place.X), MathF.Abs(place.Z)), 18, 30);
    }

    [Fact]
    public void A_damaged_cache_means_a_scan()
    {
        var folder = Directory.CreateTempSubdirectory("ways-").FullName;
        // The namespace is written out because the Path method of this class hides the short name.
        File.WriteAllText(System.IO.Path.Combine(folder, "broken.bytes"), "nothing of use");
        Content.AddFolder(folder);
        new SceneObject("Cache").Add(new CustomGraphCache { cache = "broken.bytes", cacheCoverPoints = "broken.bytes" });
        new SceneObject("Ground").Add<PathfindingBox>().Transform.LocalScale = new Vector3(40, 10, 40);
        new SceneObject("Paths").Add<PathfindingManager>().SetupCustomLevelPathfinding();
        // The file can't be read as a graph, so nodes can only come from a scan made instead.
        Assert.NotEqual(0, NavWorld.Active!.Graphs[0]!.CountNodes());
        Directory.Delete(folder, recursive: true);
    }
}
