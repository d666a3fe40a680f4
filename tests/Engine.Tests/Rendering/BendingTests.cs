/*
 * Bends a strip of three rows between two bones and checks it twice: in the picture, and in the
 * positions that Bake writes out.
 */
namespace Engine.Tests;

public sealed class BendingTests : PictureTest
{
    [Fact]
    public void A_mesh_made_by_code_follows_its_bones()
    {
        AddSun();
        // The second bind pose moves the top row, at y = 2, to the origin of its bone, so that row
        // lands on the head.
        var strip = new Mesh
        {
            Positions = [new(-0.2f, 0, 0), new(0.2f, 0, 0), new(-0.2f, 1, 0), new(0.2f, 1, 0), new(-0.2f, 2, 0), new(0.2f, 2, 0)],
            Triangles = [0, 2, 1, 1, 2, 3, 2, 4, 3, 3, 4, 5], BindPoses = [Matrix4x4.Identity, Matrix4x4.CreateTranslation(0, -2, 0)],
        };
        strip.Changed();
        var (foot, head) = (new SceneObject("foot").Transform, new SceneObject("head").Transform);
        (foot.Position, head.Position) = (new Vector3(0, -1, 5), new Vector3(2, 1, 5));
        var body = new SceneObject("body").Add(new SkinnedRenderer { Mesh = strip, Bones = [foot, head] });

        var picture = Look();
        Assert.True(Light(picture(0.51f, 0.345f)) > 0.1f, "nothing at its foot");
        Assert.True(Light(picture(0.5f, 0.65f)) < 0.02f && Light(picture(0.68f, 0.65f)) > 0.1f, "it does not bend");

        var baked = new Mesh();
        body.Bake(baked);
        Assert.Equal(-1, baked.Positions[0].Y, 0.05);
        // The rows centre on x = 0, 1 and 2: foot, halfway, head.
        Assert.Equal([0, 1, 2], [.. new[] { 0, 2, 4 }.Select(row => MathF.Round((baked.Positions[row].X + baked.Positions[row + 1].X) / 2, 3))]);
    }
}
