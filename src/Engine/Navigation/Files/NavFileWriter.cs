/*
 * Turns a world's navigation graphs into one checksummed byte array. Write leaves room for the
 * head, fills in the body, and returns to the head once length and checksum are known. Writing the
 * graphs gives each node its entry in numbers; links and modifiers refer to nodes by it, so they
 * must come afterwards. An instance serves for one Write, since stream and numbers keep their
 * content.
 */
namespace Engine;

/// <summary>
/// Writes all graphs of a world to bytes: first version, length and checksum, then each graph, then the links of all nodes, then what the
/// modifiers save. Nodes are numbered from the first graph to the last.
/// </summary>
internal sealed class NavFileWriter(NavWorld world, bool withNodes, bool withSettings)
{
    public const uint Mark = 0x4756414e;     // "NAVG"
    public const int Version = 1;
    public const int HeadLength = 16;

    private readonly MemoryStream stream = new();
    private readonly Dictionary<NavNode, int> numbers = [];
    private BinaryWriter writer = null!;

    public byte[] Write()
    {
        writer = new BinaryWriter(stream);
        stream.Position = HeadLength;
        writer.Write(withNodes);
        writer.Write(withSettings);
        writer.Write(world.Graphs.Count);
        foreach (var graph in world.Graphs)
            WriteGraph(graph);
        if (withNodes)
        {
            // The records do not say whose links they hold, so nodes must come in the order of
            // their numbers. The dictionary yields its keys as they were added, because none is
            // removed.
            foreach (var node in numbers.Keys)
                WriteLinks(node);
            WriteModifiers();
        }

        // ToArray copies, so writing the head below does not alter these bytes.
        var body = stream.ToArray().AsSpan(HeadLength);
        stream.Position = 0;
        writer.Write(Mark);
        writer.Write(Version);
        writer.Write(body.Length);
        writer.Write(NavFileReader.Sum(body));
        return stream.ToArray();
    }

    private void WriteGraph(NavGraph? graph)
    {
        // A null graph is just the byte 0, which keeps the later graphs at their place in the
        // list.
        writer.Write((byte)(graph switch { NavMeshGraph => 1, PointGraph => 2, _ => 0 }));
        if (graph is null)
            return;
        writer.Write(graph.Name);
        if (graph is NavMeshGraph mesh)
            WriteSettings(mesh.Settings);
        if (!withNodes)
            return;
        writer.Write(graph.CountNodes());
        if (graph is NavMeshGraph ground)
            WriteTriangles(ground);
        graph.Walk(node =>
        {
            // Count is read before the node is added, so numbers start at 0 and run on: after a
            // first graph of 100 nodes, the second starts at 100.
            numbers.Add(node, numbers.Count);
            if (node is PointNode)
                Write(node.Position);
            // The tag fills the low five bits and walkable is the sixth: tag 3 gives 35 if
            // walkable, otherwise 3.
            writer.Write((byte)(node.Tag | (node.Walkable ? 32 : 0)));
            writer.Write7BitEncodedInt64(node.Penalty);
            return true;
        });
    }

    private void WriteSettings(NavMeshSettings settings)
    {
        Write(settings.Center);
        Write(settings.Size);
        Write(settings.Euler);
        writer.Write(settings.LayerMask);
        writer.Write(settings.CharacterRadius);
        if (!withSettings)
            return;
        writer.Write(settings.FromColliders);
        writer.Write(settings.FromRenderMeshes);
        writer.Write(settings.Tiled);
        writer.Write(settings.TileSizeVoxels);
        writer.Write(settings.CellSize);
        writer.Write(settings.ClimbHeight);
        writer.Write(settings.WalkableHeight);
        writer.Write(settings.MaxSlope);
        writer.Write(settings.MinRegionSize);
        writer.Write(settings.MaxEdgeLength);
    }

    private void WriteTriangles(NavMeshGraph graph)
    {
        // Corners that compare equal are stored once, under their first number: two triangles with
        // a common side need 4 corners, not 6.
        var corners = new Dictionary<Vector3, int>();
        foreach (var node in graph.Nodes)
            for (var i = 0; i < 3; i++)
                corners.TryAdd(node.Corner(i), corners.Count);
        writer.Write(corners.Count);
        foreach (var corner in corners.Keys)
            Write(corner);
        foreach (var node in graph.Nodes)
            for (var i = 0; i < 3; i++)
                writer.Write7BitEncodedInt(corners[node.Corner(i)]);
    }

    private void WriteLinks(NavNode node)
    {
        // Links to nodes without a number are skipped below, so the count must leave them out too.
        var known = 0;
        foreach (var link in node.Links)
            known += numbers.ContainsKey(link.To) ? 1 : 0;
        writer.Write7BitEncodedInt(known);
        foreach (var link in node.Links)
        {
            if (!numbers.TryGetValue(link.To, out var number))
                continue;
            writer.Write7BitEncodedInt(number);
            writer.Write((sbyte)link.Side);
            writer.Write7BitEncodedInt64(link.Cost);
        }
    }

    private void WriteModifiers()
    {
        writer.Write(world.Modifiers.Count);
        foreach (var modifier in world.Modifiers)
        {
            // The data need a stream of their own, since their length and OwnPoints are written
            // before them but known only after SerializeReferences has run.
            using var part = new MemoryStream();
            var record = new NavRecordWriter(new BinaryWriter(part), numbers);
            modifier.SerializeReferences(record);
            writer.Write(modifier.UniqueId);
            writer.Write(modifier.GetType().Name);
            writer.Write(record.OwnPoints.Count);
            foreach (var point in record.OwnPoints)
                writer.Write(point);
            writer.Write((int)part.Length);
            writer.Write(part.ToArray());
        }
    }

    private void Write(Vector3 value)
    {
        writer.Write(value.X);
        writer.Write(value.Y);
        writer.Write(value.Z);
    }
}
