/*
 * Checks that normal maps tilt the light the right way on boxes, on a mesh with its own tangents
 * and on terrain. Each test draws the same surface with a map leaning left, a flat one and one
 * leaning right, samples the middle of the picture, and expects the brightness to rise in that
 * order. Where the surface is mirrored, left and right change places.
 */
namespace Engine.Tests;

/// <summary>Pictures that tilt a surface: with the sun on the right, what they turn to the right is bright.</summary>
public sealed class BumpTests : PictureTest
{
    /// <summary>
    /// A channel c stands for the direction 2c - 1: red 0.15 is -0.7, green 0.5 is 0 and blue 0.85
    /// is 0.7, a tilt of 45 degrees to one side.
    /// </summary>
    private static readonly Color toTheLeft = new(0.15f, 0.5f, 0.85f), toTheRight = new(0.85f, 0.5f, 0.85f);

    [Theory]
    [InlineData(1)]
    [InlineData(-1)]        // mirrored, its picture too
    public void On_things(int width)
    {
        AddSun(pitch: 10, yaw: -45);
        var box = AddBox(new Vector3(0, 0, 5), new Vector3(2 * width, 2, 2), "#c0c0c0");
        var (left, flat, right) = (Bumped(width > 0 ? toTheLeft : toTheRight), Bumped(new Color(0.5f, 0.5f, 1)), Bumped(width > 0 ? toTheRight : toTheLeft));
        box.SharedMaterials[0].SetTexture("_BumpMap", null);
        // A flat map must look the same as no map at all.
        Assert.Equal(Light(Look()(0.5f, 0.5f)), flat, 0.01);
        Assert.True(left < flat - 0.1f && flat < right - 0.03f, $"{left} {flat} {right}");

        float Bumped(Color color)
        {
            box.SharedMaterials[0].SetTexture("_BumpMap", Texture.Plain("bumps", color));
            return Light(Look()(0.5f, 0.5f));
        }
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(-1, 1)]
    [InlineData(1, -1)]     // mirrored by its object
    public void Where_the_mesh_says(int right, int width)
    {
        AddSun(pitch: 10, yaw: -45);
        var wall = AddBox(new Vector3(0, 0, 5), new Vector3(2 * width, 2, 2), "#c0c0c0");
        // All points lie at one place of the picture, so only the tangents tell which way it runs.
        wall.Mesh = new Mesh
        {
            Positions = [new(-1, -1, 0), new(-1, 1, 0), new(1, 1, 0), new(1, -1, 0)], Triangles = [0, 1, 2, 0, 2, 3], Uvs = new Vector2[4],
            Normals = [.. Enumerable.Repeat(-Vector3.UnitZ, 4)], Tangents = [.. Enumerable.Repeat(new Vector4(right, 0, 0, -1), 4)],
        };
        wall.Mesh.Changed();
        var (left, flat, turned) = (Bumped(toTheLeft), Bumped(new Color(0.5f, 0.5f, 1)), Bumped(toTheRight));
        // A tangent to the left or a mirrored object turns the map round, so the two results are
        // swapped. Going by the product of the signs, both at once would cancel out.
        if (right * width < 0)
            (left, turned) = (turned, left);
        Assert.True(left < flat - 0.1f && flat < turned - 0.03f, $"{left} {flat} {turned}");

        float Bumped(Color color)
        {
            wall.SharedMaterials[0].SetTexture("_BumpMap", Texture.Plain("bumps", color));
            return Light(Look()(0.5f, 0.5f));
        }
    }

    [Fact]
    public void On_the_ground()
    {
        var folder = Directory.CreateTempSubdirectory("bumps-").FullName;
        // Layers name their pictures instead of holding them, so the two maps are written as files
        // into a content folder. They are named without the extension, and an empty name gives the
        // flat case.
        Engine.Content.AddFolder(folder);
        PictureFile.Write(Texture.Plain("left", toTheLeft), Path.Combine(folder, "left.png"));
        PictureFile.Write(Texture.Plain("right", toTheRight), Path.Combine(folder, "right.png"));
        AddSun(pitch: 45, yaw: -90);
        var ground = new SceneObject("ground").Add<Terrain>();
        ground.Transform.Position = new Vector3(-500, 0, -500);
        Eye.Transform.Position = new Vector3(0, 10, 0);
        // Looks straight down, so left and right in the picture lie along the ground, in line with
        // the sun's yaw.
        Eye.Transform.Angles = new Vector3(90, 0, 0);
        var (left, flat, right) = (Bumped("left"), Bumped(""), Bumped("right"));
        Assert.True(left < flat - 0.1f && flat < right - 0.03f, $"{left} {flat} {right}");
        Directory.Delete(folder, recursive: true);

        float Bumped(string picture)
        {
            ground.Data.SetLayers([new TerrainLayer { NormalMap = picture }]);
            return Light(Look()(0.5f, 0.5f));
        }
    }
}
