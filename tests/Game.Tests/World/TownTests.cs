/*
 * Checks three parts of building a town: walls made from an outline, a mesh whose triangles can be
 * removed while others are held, and a grid of heights above the ground. The first two are checked
 * on the finished mesh data. The field needs its ground and the graph of NavWorld before Generate,
 * and is then asked through its static instance.
 */
using Game.ProceduralCity;

namespace Game.Tests;

/// <summary>Houses that are built from their outline, and the field that knows how high one is above a level.</summary>
public sealed class TownTests : FreshGame
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Walls_face_outwards_whichever_way_they_were_drawn(bool backwards)
    {
        List<Vector2> outline = [new(0, 0), new(8, 0), new(8, 6), new(3, 9), new(0, 6)];
        if (backwards)
            outline.Reverse();
        var house = new SceneObject("House");
        var (renderer, collider) = (house.Add<ModelRenderer>(), house.Add<MeshCollider>());
        var building = house.Add<Building>();
        (building.vertices, building.floors) = (outline, 4);
        building.Generate();

        var mesh = renderer.Mesh!;
        Assert.Same(mesh, collider.Mesh);
        // Five walls of two triangles make 30 corners, none shared, so there is no roof among
        // them; four floors of 2.5 m make 10.
        Assert.Equal((30, 30, 10f), (mesh.Positions.Length, mesh.Triangles.Length, mesh.Bounds.Size.Y));
        // This point lies inside the outline, which has no inward corner, so a normal that faces
        // outwards points away from it at all corners.
        var middle = new Vector3(4, 0, 4);
        Assert.All(Enumerable.Range(0, 30), i => Assert.True(Vector3.Dot(mesh.Normals[i], mesh.Positions[i] with { Y = 0 } - middle) > 0));
        // Pictures run along each wall in metres, and up.
        Assert.Equal(Vector2.Distance(outline[0], outline[1]), mesh.Uvs.Take(6).Max(uv => uv.X) - mesh.Uvs.Take(6).Min(uv => uv.X), 3);
        Assert.Equal(10, mesh.Uvs.Max(uv => uv.Y) - mesh.Uvs.Min(uv => uv.Y), 3);
    }

    [Fact]
    public void Triangles_that_were_found_stay_found_when_others_go()
    {
        var mesh = new ProceduralMesh(2);
        // Submesh 0 gets two triangles and submesh 1 the third. The query leaves out the first,
        // whose corner a is at x = 0.
        for (var i = 0; i < 3; i++)
            mesh.AddTriangle(new(i, 0, 0), new(i, 1, 0), new(i + 1, 0, 0), submesh: i / 2);
        var found = mesh.QueryTriangles(triangle => mesh.vertices[triangle.a].X > 0);
        Assert.Equal([(0, 3), (1, 0)], found.Select(one => (one.submesh, one.triangleBaseIndex)));
        // The second triangle moves from index 3 to 0 in its submesh, and the result handed out
        // earlier must follow. The vertices stay, so it still uses 3, 4 and 5.
        mesh.CullTriangle(0, 0);
        Assert.Equal([(0, 0), (1, 0)], found.Select(one => (one.submesh, one.triangleBaseIndex)));
        Assert.Equal(new(3, 4, 5), mesh.GetTriangleVertIndices(found[0]));
    }

    [Theory]
    [InlineData(-30, 2, 0, 0)]
    [InlineData(-30, 22.4f, 0, 20)]
    [InlineData(30, 2, 0, 0)]
    [InlineData(30, 22.4f, 0, 10)]
    [InlineData(-30, 60, 0, 55)]
    [InlineData(-80, 22.4f, 0, 50)]
    public void The_field_knows_the_height_above_the_ground(float x, float y, float z, float above)
    {
        foreach (var (place, height) in new[] { (-25, 0f), (25, 10f) })
        {
            var ground = new SceneObject("Ground").Add<BoxCollider>();
            ground.Size = new Vector3(50, 2, 100);
            // The box is 2 m thick, so its top is at the given height: 0 on the left half, 10 on
            // the right.
            ground.Transform.Position = new Vector3(place, height - 1, 0);
        }
        var paths = new SceneObject("Paths");
        paths.Add<NavWorld>().AddMeshGraph(new("Infantry", new(0, 19.5f, 0), new(100, 40, 100)));
        paths.Add<DistanceField>().Generate();
        // The graph's box of 100 by 40 by 100 m is cut into cells of 5 m, which is also the error
        // allowed below. At x = -80, 30 m outside the box, 50 is expected: the 20 of that height
        // inside, and 30 more.
        Assert.Equal((20, 8, 20), (DistanceField.instance!.width, DistanceField.instance.height, DistanceField.instance.depth));
        Assert.Equal(above, DistanceField.DistanceAtPosition(new(x, y, z)), 5f);
    }
}
