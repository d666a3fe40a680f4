/*
 * Draws two faces that share one model and mesh and checks that blend shape weights belong to the
 * renderer, not to the mesh. The left face closes, opens again, and then loses the shape it was
 * using.
 */
namespace Engine.Tests;

public sealed class BlendShapeTests : PictureTest
{
    [Fact]
    public void An_eyelid_closes_for_one_face_only()
    {
        AddSun();
        var lid = new Mesh
        {
            Positions = [new(-1, 1, 0), new(1, 1, 0), new(1, 1.1f, 0), new(-1, 1.1f, 0)],
            Normals = [-Vector3.UnitZ, -Vector3.UnitZ, -Vector3.UnitZ, -Vector3.UnitZ],
            Bones = [.. Enumerable.Repeat(new BoneWeights(0, 0, 0, 0, Vector4.UnitX), 4)],
            Triangles = [0, 2, 1, 0, 3, 2],
            BlendShapes = [new BlendShape("squint", [new(0, -1, 0), new(0, -1, 0), default, default], []), new BlendShape("closed", [new(0, -2, 0), new(0, -2, 0), default, default], [])],
        };
        lid.Changed();
        var model = new Model
        {
            Nodes = [new("bone", -1, default, Quaternion.Identity, Vector3.One, null, false, []), new("face", -1, default, Quaternion.Identity, Vector3.One, lid, true, [""])],
            Bones = [0],
            BindPoses = [Matrix4x4.Identity],
        };
        var (left, right) = (Face(-2), Face(2));
        left.SetBlendShapeWeight(1, 100);
        // There is no shape 7; the weight must do no harm.
        left.SetBlendShapeWeight(7, 100);
        var picture = Look();

        Assert.True(Light(picture(0.35f, 0.5f)) > 0.1f, "the left eye is open");
        Assert.True(Light(picture(0.65f, 0.5f)) < 0.02f, "the right eye is closed");
        Assert.Equal((100, 0), (left.GetBlendShapeWeight(1), right.GetBlendShapeWeight(1)));

        left.SetBlendShapeWeight(1, 0);
        Assert.True(Light(Look()(0.35f, 0.5f)) < 0.02f, "the left eye does not open again");

        left.SetBlendShapeWeight(1, 100);
        // Only "closed" is left, now at index 0. The weight of 100 still stands at index 1, which
        // no longer exists, so the eye must stay open.
        lid.BlendShapes = [lid.BlendShapes[1]];
        lid.Changed();
        Assert.True(Light(Look()(0.35f, 0.5f)) < 0.02f, "a shape is mixed in that the mesh no longer has");

        SkinnedRenderer Face(float x)
        {
            var face = new SceneObject("face").Add(new SkinnedRenderer { Model = model });
            face.Transform.Position = new Vector3(x, 0, 7);
            return face;
        }
    }
}
