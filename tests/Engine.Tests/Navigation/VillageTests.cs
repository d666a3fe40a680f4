/*
 * Scans a large village and measures the result against the village's own data: heights of the
 * ground, distances to walls, and the bytes of a save. Both tests use Scan, which resets the
 * statics and makes a new world over the shapes of one shared village. A world from an earlier
 * Scan should therefore not be used after the next one.
 */
using Bench;

namespace Engine.Tests;

/// <summary>A large level, where rare arrangements of walls meet seams, corners and slopes by the thousand.</summary>
public sealed class VillageTests
{
    private static readonly NavVillage village = new();

    private static (NavWorld World, NavMeshGraph Graph) Scan(NavMeshSettings settings, int workers = -1)
    {
        Statics.ResetAll();
        var world = new SceneObject("Paths").Add<NavWorld>();
        world.Geometry = village.Shapes;
        world.Workers = workers;
        var graph = world.AddMeshGraph(settings);
        world.ScanAll();
        return (world, graph);
    }

    [Fact]
    public void Paths_stay_on_the_walkable_ground()
    {
        var settings = NavVillage.Settings;
        var (world, graph) = Scan(settings);
        // Without this the search could stretch over several frames, but the loop below plays only
        // one for each request and then expects all 1000 answers.
        world.NodesPerFrame = int.MaxValue;
        var area = graph.Nodes.ToArray().GroupBy(node => node.Area).MaxBy(part => part.Count())!.ToArray();
        Assert.Equal(1500, village.Buildings);
        Assert.True(area.Sum(node => node.SurfaceAreaMm2) > 0.4 * 1e6 * NavVillage.Size * NavVillage.Size, "The village is one connected place.");
        foreach (var node in area)
            Assert.InRange(node.Position.Y - NavVillage.GroundAt(node.Position.X, node.Position.Z), -0.7f, 0.7f);

        var dice = new Dice(11);
        var requester = new SceneObject("Soldier").Add<PathRequester>();
        var found = 0;
        for (var i = 0; i < 1000; i++)
        {
            requester.Start(dice.Pick(area).RandomPointOnSurface(), dice.Pick(area).RandomPointOnSurface(), -1, path =>
            {
                found += path.Error ? 0 : 1;
                // The mesh is built of cells, so a path may come nearer to a wall than the radius,
                // by up to one cell.
                for (var leg = 1; leg < path.Points.Count; leg++)
                    CheckLeg(path.Points[leg - 1], path.Points[leg], settings.CharacterRadius - settings.CellSize);
            });
            Loop.Frame(1 / 60.0);
        }
        Assert.Equal(1000, found);
    }

    private static void CheckLeg(Vector3 from, Vector3 to, float leastDistance)
    {
        // The added 1 keeps the spacing at or below about 0.1 and the divisor above zero: a leg of
        // 1.05 gets 11 steps, a leg without length gets 1.
        var steps = (int)(Vector3.Distance(from, to) / 0.1f) + 1;
        for (var step = 0; step <= steps; step++)
        {
            var point = Vector3.Lerp(from, to, (float)step / steps);
            Assert.True(village.DistanceToWall(point) >= leastDistance, $"{point} on the way from {from} to {to} is {village.DistanceToWall(point)} m from a wall.");
        }
    }

    [Fact]
    public void The_number_of_cores_changes_nothing()
    {
        var settings = NavVillage.Settings with { Size = new Vector3(100, 60, 100), Euler = new Vector3(0, 30, 0) };
        var (one, _) = Scan(settings, workers: 1);
        // The bytes are taken before the second Scan resets the statics.
        var expected = one.Save(nodes: true, editorSettings: true);
        var (all, _) = Scan(settings);
        Assert.Equal(expected, all.Save(nodes: true, editorSettings: true));
    }
}
