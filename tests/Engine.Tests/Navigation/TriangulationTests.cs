namespace Engine.Tests;

/// <summary>Outlines of ground become triangles, however their points lie.</summary>
public sealed class TriangulationTests
{
    /// <summary>Lines along the rim cross edges that end in the corners of the square around all points.</summary>
    [Fact]
    public void Any_line_between_points_can_be_fixed()
    {
        var dice = new Dice(5);
        var mesh = new NavTriangulation();
        for (var round = 0; round < 2000; round++)
        {
            const int size = 40;
            mesh.Start(size);
            var points = Enumerable.Range(0, 12).Select(_ => mesh.Add(dice.Range(0, size + 1), dice.Range(0, 4) == 0 ? dice.Range(0, size + 1) : 0)).Distinct().ToArray();
            var (from, to) = (points[0], points[^1]);
            Assert.True(mesh.Fix(from, to, NavEdge.Wall));
            mesh.Finish();
        }
    }
}
