/*
 * Writes GLB files with SharpGLTF, reads them back with ModelReader and compares the result with
 * what the game's axes demand. The file format and the game differ in the direction of X, so
 * places, turns, clips and the order of corners must all be mirrored together. The last test needs
 * no file and checks only what ModelNode reads out of a name.
 */
using System.Runtime.InteropServices;
using System.Text.Json.Nodes;
using SharpGLTF.Schema2;

namespace Engine.Tests;

public sealed class ModelReaderTests : IDisposable
{
    /// <summary>
    /// A name of its own for each test keeps them apart. Tests that write nothing still pass
    /// Dispose, since deleting a missing file is no error.
    /// </summary>
    private readonly string file = Path.Combine(Path.GetTempPath(), $"{Guid.NewGuid():N}.glb");

    public void Dispose() => File.Delete(file);

    [Fact]
    public void Mirrors_places_turns_and_triangles()
    {
        var root = ModelRoot.CreateModel();
        var body = root.UseScene(0).CreateNode("body");
        var arm = body.CreateNode("arm");
        arm.LocalTransform = new SharpGLTF.Transforms.AffineTransform(Vector3.One, Quaternion.CreateFromAxisAngle(Vector3.UnitY, 0.5f), new Vector3(-2, 1, 3));
        // Seen from the front (+z) these corners run against the clock, as the format wants it.
        arm.Mesh = Triangle(root, "palette", new(0, 0, 0), new(1, 0, 0), new(0, 1, 0));
        root.SaveGLB(file);

        var model = ModelReader.Read(file);
        var node = model.Nodes[model.Find("arm")];

        Assert.Equal(new Vector3(2, 1, 3), node.Position);
        // In the file a turn of 0.5 about Y takes Z to (sin 0.5, 0, cos 0.5); mirroring turns the
        // sign of its X.
        Assert.True(Vector3.Distance(Vector3.Transform(Vector3.UnitZ, node.Rotation), new Vector3(-MathF.Sin(0.5f), 0, MathF.Cos(0.5f))) < 1e-5f);
        Assert.Equal(["palette"], node.Materials);
        var mesh = node.Mesh!;
        var (a, b, c) = (mesh.Positions[mesh.Triangles[0]], mesh.Positions[mesh.Triangles[1]], mesh.Positions[mesh.Triangles[2]]);
        // Mirrored, the second corner lies at (-1, 0, 0), and the old order would give a cross
        // product of -Z. The reader has to swap the order of corners for the front to stay at +Z.
        Assert.Equal(Vector3.UnitZ, Vector3.Cross(b - a, c - a));
        // The file holds no normals, so this one was worked out from the triangle.
        Assert.Equal(Vector3.UnitZ, mesh.Normals[0]);
    }

    [Fact]
    public void Reads_clips_with_their_events()
    {
        var root = ModelRoot.CreateModel();
        var bone = root.UseScene(0).CreateNode("bone");
        var wave = root.CreateAnimation("wave");
        wave.CreateTranslationChannel(bone, new Dictionary<float, Vector3> { [0] = default, [2] = new(1, 0, 0) });
        // The events are out of order on purpose: the reader must sort them by time.
        wave.Extras = JsonNode.Parse("""{ "loops": true, "events": [ { "time": 1.5, "call": "Second" }, { "time": 0.5, "call": "First" } ] }""");
        root.SaveGLB(file);

        var clip = ModelReader.Read(file).FindClip("wave")!;

        Assert.True(clip.Loops);
        // The length is the time of the last key.
        Assert.Equal(2, clip.Length);
        Assert.Equal(["First", "Second"], clip.Events.Select(e => e.Method));
        Assert.Equal(new Vector3(-1, 0, 0), clip.Tracks[0].Positions[^1]);
    }

    /// <summary>
    /// Only "-lod" and its number are cut from the base name. A collider keeps its full name, and
    /// its shape is found even with ".003" or "-roof" behind it.
    /// </summary>
    [Theory]
    [InlineData("body", 0, "body", ColliderShape.None)]
    [InlineData("body-lod2", 2, "body", ColliderShape.None)]
    [InlineData("collider-box.003", 0, "collider-box.003", ColliderShape.Box)]
    [InlineData("collider-mesh-roof", 0, "collider-mesh-roof", ColliderShape.Mesh)]
    public void Names_tell_what_nodes_are_for(string name, int detail, string baseName, ColliderShape collider)
    {
        var node = new ModelNode(name, -1, default, Quaternion.Identity, Vector3.One, null, false, []);

        Assert.Equal((detail, baseName, collider), (node.Detail, node.BaseName, node.Collider));
    }

    private static SharpGLTF.Schema2.Mesh Triangle(ModelRoot root, string material, params Vector3[] corners)
    {
        var mesh = root.CreateMesh("triangle");
        var part = mesh.CreatePrimitive();
        part.Material = root.CreateMaterial(material);
        var accessor = root.CreateAccessor();
        accessor.SetVertexData(root.UseBufferView(MemoryMarshal.AsBytes<Vector3>(corners).ToArray(), 0, null, 0, BufferMode.ARRAY_BUFFER), 0, 3, SharpGLTF.Memory.AttributeFormat.Float3);
        part.SetVertexAccessor("POSITION", accessor);
        return mesh;
    }
}
