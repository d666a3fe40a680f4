/*
 * Turns a .glb file, opened with SharpGLTF, into the engine's Model. Read first puts the nodes in
 * order and numbers them, then converts meshes, nodes and clips, and handles the skin last,
 * because bones are stored as node numbers and the bind poses go to meshes that must exist by
 * then. ReadBody runs the same path and keeps one mesh of the result. Vertex lists pass through
 * small readers that return null when a part lacks the list, and ReadMesh joins the parts into
 * common arrays. The only outside state is Content, which decides how strictly a file is opened
 * and what prefix material names get.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text.Json.Nodes;
using SharpGLTF.Schema2;

namespace Engine;

/// <summary>
/// Reads .glb files. Their space is right-handed with the front at +z, so right is −x there: x is mirrored on the way in, and the
/// corners of each triangle change their turn. Texture coordinates begin at the upper edge there and at the lower one here.
/// </summary>
public static class ModelReader
{
    /// <summary>Points and corners in all meshes and movements together; the game's largest model has a fiftieth of it.</summary>
    private const long mostValues = 5_000_000;

    /// <summary>The body that a model holds, without its skeleton: clothes for somebody whose bones have the same order.</summary>
    public static Mesh ReadBody(string file)
    {
        var nodes = Read(file).Nodes;
        // The first skinned node wins, and an unskinned mesh serves only if no node is skinned.
        return (Array.Find(nodes, node => node.IsSkinned) ?? Array.Find(nodes, node => node.Mesh is not null))?.Mesh ?? throw new InvalidDataException("it holds no mesh");
    }

    public static Model Read(string file)
    {
        // While a pack is being read, the file goes through strict validation and a size limit;
        // otherwise validation is skipped.
        var root = Content.PackBeingRead is null ? ModelRoot.Load(file, new ReadSettings { Validation = SharpGLTF.Validation.ValidationMode.Skip }) : ReadCarefully(file);
        var nodes = InOrder(root);
        var places = new Dictionary<Node, int>();
        for (var i = 0; i < nodes.Count; i++)
            places[nodes[i]] = i;
        // Each mesh is converted once, so nodes that use the same mesh share one object, and a
        // change to it shows in all of them.
        var meshes = root.LogicalMeshes.ToDictionary(mesh => mesh, ReadMesh);
        var model = new Model
        {
            Name = Path.GetFileNameWithoutExtension(file),
            Nodes = [.. nodes.Select(node => ReadNode(node, places, meshes))],
            Clips = [.. root.LogicalAnimations.Select(ReadClip)],
        };
        // Only the first skin is read. This has to follow the creation of the model, since
        // ReadSkin walks its finished nodes.
        if (root.LogicalSkins.Count > 0)
            ReadSkin(root.LogicalSkins[0], model, places);
        return model;
    }

    /// <summary>A file of unknown origin may lead to other files, go round in circles or claim more than there is room for.</summary>
    private static ModelRoot ReadCarefully(string file)
    {
        // Parsing from bytes gives the library no folder in which it could look up other files.
        var root = ModelRoot.ParseGLB(File.ReadAllBytes(file), new ReadSettings { Validation = SharpGLTF.Validation.ValidationMode.Strict });
        // The cast to long keeps the sum from overflowing when a file claims huge counts.
        var values = root.LogicalAccessors.Sum(list => (long)list.Count);
        // Parts are counted on top of the accessors because ReadMesh makes a new copy for every
        // part, even where several share one list. A part with 1000 points, 2 morph targets and
        // 3000 indices adds 1000 * 3 + 3000 = 6000.
        foreach (var part in root.LogicalMeshes.SelectMany(mesh => mesh.Primitives))
            values += (part.GetVertexAccessor("POSITION")?.Count ?? 0) * (1L + part.MorphTargetsCount) + (part.IndexAccessor?.Count ?? 0);
        return values <= mostValues ? root : throw new InvalidDataException("the model is too large");
    }

    private static Vector3 Mirror(Vector3 v) => v with { X = -v.X };
    /// <summary>
    /// Mirroring x keeps turns about the x axis and reverses those about y and z.
    /// </summary>
    private static Quaternion Mirror(Quaternion q) => new(q.X, -q.Y, -q.Z, q.W);

    /// <summary>
    /// The flip is its own inverse: the first takes a mirrored point back to the file's space, the
    /// second mirrors the result again.
    /// </summary>
    private static Matrix4x4 Mirror(Matrix4x4 m)
    {
        var flip = Matrix4x4.CreateScale(-1, 1, 1);
        return flip * m * flip;
    }

    /// <summary>
    /// Lists the trees depth first, each node before its children. Model.CreateObjects relies on
    /// this: it looks up the object of the parent when it comes to a child.
    /// </summary>
    private static List<Node> InOrder(ModelRoot root)
    {
        var nodes = new List<Node>();
        foreach (var node in root.LogicalNodes)
            if (node.VisualParent is null)
                Add(node);
        return nodes;

        void Add(Node node)
        {
            nodes.Add(node);
            foreach (var child in node.VisualChildren)
                Add(child);
        }
    }

    private static ModelNode ReadNode(Node node, Dictionary<Node, int> places, Dictionary<SharpGLTF.Schema2.Mesh, Mesh> meshes)
    {
        var place = node.LocalTransform.GetDecomposed();
        var materials = node.Mesh is null ? [] : node.Mesh.Primitives.Select(part => NameOf(part.Material)).ToArray();
        // Scale stays as it is, since mirroring doesn't change sizes along the axes. The parent's
        // number is known already, because all nodes were numbered before the first was read.
        return new ModelNode(node.Name ?? "", node.VisualParent is null ? -1 : places[node.VisualParent], Mirror(place.Translation),
            Mirror(place.Rotation), place.Scale, node.Mesh is null ? null : meshes[node.Mesh], node.Skin is not null, materials);
    }

    /// <summary>Materials are looked up when the model is first drawn; a pack's model then gets the pack's.</summary>
    private static string NameOf(SharpGLTF.Schema2.Material? material)
    {
        // A part without a material, or with a nameless one, gets "palette".
        var name = material?.Name is { Length: > 0 } given ? given : "palette";
        return Content.OwnerOf<Material>("materials/" + name) + name;
    }

    /// <summary>All skins of a file must share one skeleton; the first names it.</summary>
    private static void ReadSkin(Skin skin, Model model, Dictionary<Node, int> places)
    {
        model.Bones = new int[skin.Joints.Count];
        model.BindPoses = new Matrix4x4[skin.Joints.Count];
        for (var i = 0; i < skin.Joints.Count; i++)
        {
            // Bones follow the order of the joints, to which the vertex weights refer; the values
            // are indices in Model.Nodes.
            model.Bones[i] = places[skin.Joints[i]];
            model.BindPoses[i] = Mirror(skin.InverseBindMatrices[i]);
        }
        foreach (var node in model.Nodes)
            if (node is { IsSkinned: true, Mesh: { } mesh })
                mesh.BindPoses = model.BindPoses;
    }

    private static Mesh ReadMesh(SharpGLTF.Schema2.Mesh source)
    {
        var all = source.Primitives.Sum(part => part.GetVertexAccessor("POSITION").Count);
        // Only positions get their full size now. The other arrays stay empty until a part brings
        // such values, so an empty array means that the whole mesh has none.
        var (positions, normals, uvs, colors, bones) = (new Vector3[all], Array.Empty<Vector3>(), Array.Empty<Vector2>(), Array.Empty<Color>(), Array.Empty<BoneWeights>());
        var triangles = new List<int>();
        var parts = new List<int>();
        var shapes = new List<(Vector3[] Positions, Vector3[] Normals)>();
        var first = 0;
        foreach (var part in source.Primitives)
        {
            var count = part.GetVertexAccessor("POSITION").Count;
            // Where the part begins in the index list, counted in indices, not triangles: parts
            // with 12 and 6 indices give 0 and 12.
            parts.Add(triangles.Count);
            // Indices in the file count from the start of their part, so the number of points
            // before it is added. With first = 100, the triangle 0, 1, 2 becomes 100, 102, 101;
            // the swap makes up for the mirrored x.
            foreach (var (a, b, c) in part.GetTriangleIndices())
                triangles.AddRange([first + a, first + c, first + b]);
            Put(ref positions, ReadPoints(part.GetVertexAccessor("POSITION")));
            Put(ref normals, ReadPoints(part.GetVertexAccessor("NORMAL")));
            Put(ref uvs, Read(part.GetVertexAccessor("TEXCOORD_0"), static list => list.AsVector2Array(), static uv => uv with { Y = 1 - uv.Y }));
            Put(ref colors, ReadColors(part.GetVertexAccessor("COLOR_0")), Color.White);
            Put(ref bones, ReadWeights(part));
            for (var i = 0; i < part.MorphTargetsCount; i++)
            {
                // Shapes are matched across parts by their number. Points of a part without that
                // shape keep an offset of zero and don't move.
                if (shapes.Count <= i)
                    shapes.Add(([], []));
                var (target, shape) = (part.GetMorphTargetAccessors(i), shapes[i]);
                Put(ref shape.Positions, ReadPoints(target.GetValueOrDefault("POSITION")));
                Put(ref shape.Normals, ReadPoints(target.GetValueOrDefault("NORMAL")));
                // The tuple is a copy, so arrays that Put has just created would be lost without
                // this step.
                shapes[i] = shape;
            }
            first += count;

            // A value that only some parts bring is made up for the others.
            void Put<T>(ref T[] to, T[]? values, T missing = default!)
            {
                if (values is null)
                    return;
                // The first part that brings values creates the array for the whole mesh, filled
                // with the substitute, which also covers parts that came before.
                if (to.Length == 0)
                {
                    to = new T[all];
                    Array.Fill(to, missing);
                }
                // Surplus values are cut off, so that they can't run into the next part's points;
                // a short list leaves the rest at the substitute.
                values.AsSpan(0, Math.Min(values.Length, count)).CopyTo(to.AsSpan(first));
            }
        }
        var mesh = new Mesh
        {
            Name = source.Name ?? "",
            Positions = positions,
            Triangles = [.. triangles],
            Parts = [.. parts],
            Uvs = uvs,
            Colors = colors,
            Bones = bones,
            Normals = normals.Length == 0 ? MakeNormals(positions, triangles) : normals,
            BlendShapes = [.. shapes.Select((shape, i) => new BlendShape(ShapeName(source, i), shape.Positions, shape.Normals))],
        };
        mesh.Changed();
        return mesh;
    }

    /// <summary>A list that lies in the file as it does here, which is the rule, is taken as a whole: that is many times faster. Null for others.</summary>
    private static T[]? Whole<T>(Accessor list, EncodingType encoding) where T : unmanaged =>
        list.Encoding == encoding && !list.IsSparse && list.SourceBufferView is { } view && list.ByteLength == list.Count * Unsafe.SizeOf<T>()
            ? MemoryMarshal.Cast<byte, T>(view.Content.AsSpan(list.ByteOffset, list.ByteLength)).ToArray() : null;

    private static T[]? Read<T>(Accessor? list, Func<Accessor, IEnumerable<T>> convert, Func<T, T> mirror) where T : unmanaged
    {
        if (list is null)
            return null;
        // The quick way needs floats without gaps, such as 1200 bytes for 100 Vector3. Anything
        // else, such as interleaved or sparse lists, is converted value by value. Both ways yield
        // an array of its own, so mirroring in place leaves the file's data alone.
        var values = Whole<T>(list, EncodingType.FLOAT) ?? [.. convert(list)];
        for (var i = 0; i < values.Length; i++)
            values[i] = mirror(values[i]);
        return values;
    }

    private static Vector3[]? ReadPoints(Accessor? list) => Read(list, static list => list.AsVector3Array(), Mirror);

    private static Color[]? ReadColors(Accessor? list)
    {
        if (list is null)
            return null;
        // Four bytes are read as one number with red lowest: 0xFF0000FF is opaque red.
        return Whole<uint>(list, EncodingType.UNSIGNED_BYTE) is { } bytes
            ? Array.ConvertAll(bytes, c => new Color((c & 255) / 255f, (c >> 8 & 255) / 255f, (c >> 16 & 255) / 255f, (c >> 24) / 255f))
            : [.. list.AsColorArray().Select(c => new Color(c.X, c.Y, c.Z, c.W))];
    }

    private static BoneWeights[]? ReadWeights(MeshPrimitive part)
    {
        if (part.GetVertexAccessor("JOINTS_0") is not { } joints || part.GetVertexAccessor("WEIGHTS_0") is not { } weights)
            return null;
        // Packs four bone numbers into one uint, the first lowest: 3, 1, 0, 0 gives 3 + 256 = 259.
        // Each number has to fit in a byte.
        var bones = Whole<uint>(joints, EncodingType.UNSIGNED_BYTE) ?? [.. joints.AsVector4Array().Select(j => (byte)j.X | (uint)(byte)j.Y << 8 | (uint)(byte)j.Z << 16 | (uint)(byte)j.W << 24)];
        var shares = Whole<Vector4>(weights, EncodingType.FLOAT) ?? [.. weights.AsVector4Array()];
        // Shares are scaled to a sum of 1: 0.5 and 0.25 become 0.667 and 0.333. The lower limit
        // avoids a division by zero, so four zeros stay zeros.
        return [.. bones.Zip(shares, (b, w) => new BoneWeights((byte)b, (byte)(b >> 8), (byte)(b >> 16), (byte)(b >> 24), w / Math.Max(w.X + w.Y + w.Z + w.W, 1e-6f)))];
    }

    /// <summary>Smooth over shared corners; files with flat faces bring their own.</summary>
    private static Vector3[] MakeNormals(Vector3[] positions, List<int> triangles)
    {
        var normals = new Vector3[positions.Length];
        for (var i = 0; i < triangles.Count; i += 3)
        {
            var (a, b, c) = (triangles[i], triangles[i + 1], triangles[i + 2]);
            // The cross product is as long as twice the triangle's area, so large faces count for
            // more. It is left unnormalized until all faces are added. Points and turns are
            // already mirrored here, and the two changes together keep the normal on the outer
            // side.
            var face = Vector3.Cross(positions[b] - positions[a], positions[c] - positions[a]);
            normals[a] += face;
            normals[b] += face;
            normals[c] += face;
        }
        for (var i = 0; i < normals.Length; i++)
            normals[i] = normals[i].Normalized();
        return normals;
    }

    /// <summary>
    /// A shape beyond the end of the list of names is called by its number, such as "shape2".
    /// </summary>
    private static string ShapeName(SharpGLTF.Schema2.Mesh mesh, int index) =>
        mesh.Extras is JsonObject extras && extras["targetNames"] is JsonArray names && index < names.Count ? (string?)names[index] ?? "" : $"shape{index}";

    /// <summary>Whether a clip loops, how it moves the body, and its events stand in the file's free-form "extras".</summary>
    private static AnimationClip ReadClip(Animation source)
    {
        var tracks = new Dictionary<string, BoneTrack>();
        foreach (var channel in source.Channels)
        {
            var name = channel.TargetNode?.Name ?? "";
            // Channels for the same node name share one track, so moves and turns end up together.
            // Channels of other kinds add no keys.
            if (!tracks.TryGetValue(name, out var track))
                tracks[name] = track = new BoneTrack { Bone = name };
            if (channel.GetTranslationSampler() is { } moves)
                (track.PositionTimes, track.Positions) = Keys(moves, Mirror);
            else if (channel.GetRotationSampler() is { } turns)
                (track.RotationTimes, track.Rotations) = Keys(turns, Mirror);
        }
        var extras = source.Extras as JsonObject;
        // Without extras the clip doesn't loop, stands still and has no events. Velocity and turn
        // are taken as written, not mirrored like the keys. Events are sorted by time, whatever
        // their order in the file.
        return new AnimationClip
        {
            Name = source.Name ?? "",
            Length = source.Duration,
            Loops = (bool?)extras?["loops"] ?? false,
            Velocity = extras?["velocity"] is JsonArray { Count: 3 } way ? new Vector3((float)way[0]!, (float)way[1]!, (float)way[2]!) : default,
            TurnSpeed = (float?)extras?["turn"] ?? 0,
            Tracks = [.. tracks.Values],
            Events = [.. (extras?["events"] as JsonArray ?? []).Select(e => new ClipEvent((float)e!["time"]!, (string)e["call"]!)).OrderBy(e => e.Time)],
        };
    }

    private static (float[], T[]) Keys<T>(IAnimationSampler<T> sampler, Func<T, T> mirror)
    {
        // Cubic keys hold two tangents beside the value; only the value is kept. Times and values
        // come back as two arrays that match by index.
        var keys = sampler.InterpolationMode == AnimationInterpolationMode.CUBICSPLINE
            ? sampler.GetCubicKeys().Select(key => (key.Key, key.Value.Value)).ToArray()
            : sampler.GetLinearKeys().ToArray();
        return ([.. keys.Select(key => key.Item1)], [.. keys.Select(key => mirror(key.Item2))]);
    }
}
