/*
 * Turns a tree of pieces into glTF nodes and meshes, then adds a skin and animations and saves
 * them as one binary file. The static Write makes a fresh writer for each file and sets the order:
 * nodes first, since skin and clips look up their bones by name among them. On the way, places,
 * rotations, normals and keys are negated along X, and triangles are wound the other way round to
 * match. Light, dress and thickness travel in the four bytes of one extra vertex attribute.
 */
using System.Runtime.InteropServices;
using System.Text.Json.Nodes;
using SharpGLTF.Schema2;
using Material = SharpGLTF.Schema2.Material;

namespace Forge.Models;

/// <summary>Writes pieces and clips as a .glb file, mirrored into that format's right-handed space.</summary>
public sealed class ModelWriter
{
    private readonly ModelRoot root = ModelRoot.CreateModel();
    /// <summary>
    /// Filled while pieces are added, and read by skin and clips. Pieces that share a name
    /// overwrite each other here, so bones need names of their own.
    /// </summary>
    private readonly Dictionary<string, Node> nodes = [];
    private readonly Dictionary<string, Material> materials = [];

    /// <param name="skeleton">The bones of skinned shapes in the order of their numbers, and where each lies at rest.</param>
    public static void Write(string file, Piece model, IReadOnlyList<(string Bone, Matrix4x4 Place)>? skeleton = null, IEnumerable<AnimationClip>? clips = null)
    {
        var writer = new ModelWriter();
        var scene = writer.root.UseScene("scene");
        var skinned = new List<Node>();
        writer.Add(model, name => scene.CreateNode(name), skinned);
        if (skeleton is not null && skinned.Count > 0)
        {
            var skin = writer.root.CreateSkin("skeleton");
            // Joint numbers in the vertices are positions in this list, so its order must be kept.
            // The mirrored rest place is inverted, which takes a vertex from model space into that
            // of its bone. A bone without a piece of its name throws.
            skin.BindJoints([.. skeleton.Select(bone => (writer.nodes[bone.Bone], Inverse(Mirror(bone.Place))))]);
            foreach (var node in skinned)
                node.Skin = skin;
        }
        foreach (var clip in clips ?? [])
            writer.Add(clip);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        // Each attribute was stored in a buffer of its own, but a .glb holds just one.
        writer.root.MergeBuffers();
        writer.root.SaveGLB(file);
    }

    private static Vector3 Mirror(Vector3 v) => v with { X = -v.X };
    private static Quaternion Mirror(Quaternion q) => new(q.X, -q.Y, -q.Z, q.W);
    /// <summary>
    /// Mirrors before and after, so the result takes mirrored points to mirrored points. Two
    /// mirrors in a row cancel out, which is why mirroring each local transform is enough for a
    /// whole chain of nodes.
    /// </summary>
    private static Matrix4x4 Mirror(Matrix4x4 m) => Matrix4x4.CreateScale(-1, 1, 1) * m * Matrix4x4.CreateScale(-1, 1, 1);

    private static Matrix4x4 Inverse(Matrix4x4 m)
    {
        Matrix4x4.Invert(m, out var inverse);
        // The format wants exactly these values in the last column; computed ones may be a little off.
        (inverse.M14, inverse.M24, inverse.M34, inverse.M44) = (0, 0, 0, 1);
        return inverse;
    }

    /// <summary>
    /// The caller passes how a node is made: roots hang on the scene, children on their parent.
    /// Skinned nodes are only collected, as the skin needs all joints to exist first.
    /// </summary>
    private void Add(Piece piece, Func<string, Node> create, List<Node> skinned)
    {
        var node = create(piece.Name);
        nodes[piece.Name] = node;
        node.LocalTransform = new SharpGLTF.Transforms.AffineTransform(Vector3.One, Mirror(piece.Rotation), Mirror(piece.Position));
        if (piece.Shape is { Faces.Count: > 0 } shape)
        {
            node.Mesh = Write(piece.Name, shape);
            if (piece.IsSkinned)
                skinned.Add(node);
        }
        foreach (var child in piece.Pieces)
            Add(child, node.CreateNode, skinned);
    }

    private SharpGLTF.Schema2.Mesh Write(string name, Solid shape)
    {
        var mesh = root.CreateMesh(name);
        // One primitive per material. Faces without a normal have no area to show and are left
        // out.
        foreach (var faces in shape.Faces.Where(face => face.Normal != Vector3.Zero).GroupBy(face => face.Material))
        {
            var part = mesh.CreatePrimitive();
            part.Material = UseMaterial(faces.Key);
            // Corners are not shared between faces, so each keeps its own normal, colour and
            // traits. The indices below count on this order.
            var corners = faces.SelectMany(face => face.Corners.Select((corner, i) => (Face: face, At: i, Corner: corner))).ToArray();
            Attribute("POSITION", corners.Select(c => Mirror(c.Corner)), DimensionType.VEC3);
            // Normals of a bar point away from its axis, so its few flat sides are shaded as if
            // round.
            Attribute("NORMAL", corners.Select(c => Mirror(IsBar(c.Face) ? c.Face.FromAxis(c.At).Normalized() : c.Face.NormalAt(c.At))), DimensionType.VEC3);
            Attribute("TEXCOORD_0", corners.Select(c => c.Face.Uvs.Length > 0 ? c.Face.Uvs[c.At] : c.Face.Color.Uv), DimensionType.VEC2);
            Attribute(ModelReader.TraitsName, corners.Select(c => Traits(c.Face, c.At)), DimensionType.VEC4, EncodingType.UNSIGNED_BYTE, true);
            // The first face speaks for its whole group: faces of one material must either all
            // have weights or all have none.
            if (corners[0].Face.Weights.Length > 0)
            {
                // Four bone numbers go into one integer, the first in the lowest byte: 3, 7, 0, 0
                // gives 1795. Each must stay below 256 or it spills into the next.
                Attribute("JOINTS_0", corners.Select(c => c.Face.Weights[c.At]).Select(w => w.Bone0 | w.Bone1 << 8 | w.Bone2 << 16 | w.Bone3 << 24),
                    DimensionType.VEC4, EncodingType.UNSIGNED_BYTE);
                Attribute("WEIGHTS_0", corners.Select(c => c.Face.Weights[c.At].Weights), DimensionType.VEC4);
            }
            var triangles = new List<int>();
            var first = 0;
            foreach (var face in faces)
            {
                // A fan around the first corner, wound backwards because mirroring turns faces
                // inside out. A quad whose corners start at 4 gives 4, 6, 5 and 4, 7, 6.
                for (var i = 1; i < face.Corners.Length - 1; i++)
                    triangles.AddRange([first, first + i + 1, first + i]);
                first += face.Corners.Length;
            }
            var indices = root.CreateAccessor();
            indices.SetIndexData(root.UseBufferView(Bytes(triangles), 0, null, 0, BufferMode.ELEMENT_ARRAY_BUFFER), 0, triangles.Count,
                IndexEncodingType.UNSIGNED_INT);
            part.SetIndexAccessor(indices);

            // The first face also sets the number of morph targets, so the others in the group
            // need at least as many.
            for (var form = 0; form < corners[0].Face.Shapes.Count; form++)
                part.SetMorphTargetAccessors(form, new Dictionary<string,
                    Accessor> { ["POSITION"] = Store(corners.Select(c => Mirror(c.Face.Shapes[form][c.At])), DimensionType.VEC3) });

            void Attribute<T>(string attribute, IEnumerable<T> values, DimensionType dimension, EncodingType encoding = EncodingType.FLOAT,
                bool normalized = false) where T : unmanaged
            {
                part.SetVertexAccessor(attribute, Store(values, dimension, encoding, normalized));
            }

            Accessor Store<T>(IEnumerable<T> values, DimensionType dimension, EncodingType encoding = EncodingType.FLOAT,
                bool normalized = false) where T : unmanaged
            {
                var accessor = root.CreateAccessor();
                accessor.SetVertexData(root.UseBufferView(Bytes(values), 0, null, 0, BufferMode.ARRAY_BUFFER), 0, corners.Length,
                    new SharpGLTF.Memory.AttributeFormat(dimension, encoding, normalized));
                return accessor;
            }
        }
        return mesh;

        static bool IsBar(Face face) => face is { Axis: not null, Material: "palette", Weights.Length: 0 };

        // Packs what Mesh.Traits describes into four bytes. The last one is 255 less the number of the dress, or less the light of lamps.
        static uint Traits(Face face, int corner)
        {
            var level = face.Light.Length > 0 ? Byte(face.Light[corner]) : 255;
            var missing = face.Lamplight.Length > 0 ? Byte(face.Lamplight[corner]) : (uint)face.Dress;
            // Daylight that comes into a room is stored as the blue that is missing.
            var blue = face.Daylight.Length > 0 ? (uint)MathF.Round(level * (1 - MathF.Max(face.Daylight[corner], 0.04f) / 2)) : level;
            // How thin a bar is is stored as the green that is missing.
            var green = IsBar(face) ? (uint)MathF.Round(level * (0.75f + Math.Clamp(face.FromAxis(corner).Length() / 0.16f, 0, 0.95f) / 4)) : level;
            // At full light, daylight 0 gives blue 250 and daylight 1 gives 128; the floor of 0.04
            // keeps dark rooms apart from faces without daylight, which have 255. A bar's green
            // runs from 191 on its axis to 252, so it too stays below 255.
            return level | green << 8 | blue << 16 | (255 - missing) << 24;
        }

        static uint Byte(float value) => (uint)MathF.Round(Math.Clamp(value, 0, 1) * 255);
    }

    private static byte[] Bytes<T>(IEnumerable<T> values) where T : unmanaged => MemoryMarshal.AsBytes<T>(values.ToArray()).ToArray();

    private Material UseMaterial(string name) => materials.TryGetValue(name, out var known) ? known : materials[name] = root.CreateMaterial(name);

    private void Add(AnimationClip clip)
    {
        var animation = root.CreateAnimation(clip.Name);
        foreach (var track in clip.Tracks)
        {
            // Throws if the clip moves a bone that the model lacks.
            var node = nodes[track.Bone];
            if (track.Rotations.Length > 0)
                animation.CreateRotationChannel(node, Keys(track.RotationTimes, track.Rotations, Mirror));
            if (track.Positions.Length > 0)
                animation.CreateTranslationChannel(node, Keys(track.PositionTimes, track.Positions, Mirror));
        }
        // Extras carry what glTF animations have no field for. The velocity is written as it is,
        // not mirrored like the keys.
        animation.Extras = new JsonObject
        {
            ["loops"] = clip.Loops,
            ["velocity"] = new JsonArray(clip.Velocity.X, clip.Velocity.Y, clip.Velocity.Z),
            ["turn"] = clip.TurnSpeed,
            ["events"] = new JsonArray([.. clip.Events.Select(e => new JsonObject { ["time"] = e.Time, ["call"] = e.Method })]),
        };

        // Times within a track must differ, as a repeated one throws.
        static Dictionary<float,
        T> Keys<T>(float[] times, T[] values, Func<T, T> mirror) => times.Zip(values).ToDictionary(key => key.First, key => mirror(key.Second));
    }
}
