/*
 * Turns a byte block back into navigation graphs, in two steps that share one stream position. The
 * constructor checks the head and keeps a copy of the body; Read then builds the graphs with their
 * nodes and, once these exist, their links. ReadModifiers goes on from where Read stopped, so it
 * must come second. Nodes are numbered across the graphs in the order they are read, and links and
 * modifier records refer to them by these numbers.
 */
namespace Engine;

/// <summary>Reads what <see cref="NavFileWriter"/> has written. It changes nothing in the world until the whole file has proved sound.</summary>
internal sealed class NavFileReader
{
    private readonly NavWorld world;
    private readonly MemoryStream stream;
    private readonly BinaryReader reader;
    /// <summary>
    /// A node's position here is its number in the file, so nodes must be appended in exactly the
    /// order in which they are read.
    /// </summary>
    private readonly List<NavNode> nodes = [];
    /// <summary>
    /// Both flags open the body and decide which parts follow; testing them differently from the
    /// writer would shift all later reads.
    /// </summary>
    private bool withNodes, withSettings;

    public NavFileReader(NavWorld world, ReadOnlySpan<byte> data)
    {
        this.world = world;
        var body = CheckHead(data);
        stream = new MemoryStream(body.ToArray());
        reader = new BinaryReader(stream);
    }

    public List<NavGraph?> Graphs { get; } = [];

    /// <summary>
    /// This is the 32-bit FNV-1a hash: each byte is mixed in by XOR before the multiplication,
    /// which relies on overflow wrapping around.
    /// </summary>
    public static uint Sum(ReadOnlySpan<byte> data)
    {
        var sum = 2166136261;
        foreach (var value in data)
            sum = (sum ^ value) * 16777619;
        return sum;
    }

    public NavFileReader Read()
    {
        try
        {
            withNodes = reader.ReadBoolean();
            withSettings = reader.ReadBoolean();
            var count = ReadCount(1);
            // An absent graph is stored as null, so a graph's index stays equal to its place in
            // the list.
            for (var i = 0; i < count; i++)
                Graphs.Add(ReadGraph((uint)i));
            // Links wait until all graphs are read, because one may lead to a node with a higher
            // number, even in a later graph.
            if (withNodes)
                foreach (var node in nodes)
                    ReadLinks(node);
            return this;
        }
        catch (Exception failure) when (failure is IOException or FormatException or ArgumentException)
        {
            throw new InvalidDataException($"The saved graphs are damaged: {failure.Message}", failure);
        }
    }

    /// <summary>
    /// Gives each modifier the data that it has saved. If a modifier no longer exists, its point nodes lead nowhere, so their links are
    /// removed.
    /// </summary>
    public void ReadModifiers(NavModifierRegistry modifiers)
    {
        if (!withNodes)
            return;
        try
        {
            var count = ReadCount(12);
            for (var i = 0; i < count; i++)
                ReadModifier(modifiers);
        }
        catch (Exception failure) when (failure is IOException or FormatException)
        {
            Log.Failure("Records in the saved graphs", failure);
        }
    }

    private static ReadOnlySpan<byte> CheckHead(ReadOnlySpan<byte> data)
    {
        // The head holds four values of 4 bytes: mark, version, body length and checksum. The size
        // is tested first, so that the slices below stay within the data.
        if (data.Length < NavFileWriter.HeadLength || BitConverter.ToUInt32(data) != NavFileWriter.Mark)
            throw new InvalidDataException("These are no saved graphs.");
        var version = BitConverter.ToInt32(data[4..]);
        if (version != NavFileWriter.Version)
            throw new InvalidDataException($"The saved graphs have version {version}; version {NavFileWriter.Version} is needed.");
        var body = data[NavFileWriter.HeadLength..];
        var length = BitConverter.ToInt32(data[8..]);
        if (length != body.Length)
            throw new InvalidDataException($"The saved graphs are {body.Length} bytes long instead of {length}.");
        if (BitConverter.ToUInt32(data[12..]) != Sum(body))
            throw new InvalidDataException("The saved graphs are damaged: the checksum is wrong.");
        return body;
    }

    /// <summary>
    /// Reads how many things follow, each of which takes at least this many bytes. If the rest of the file cannot hold them, it is damaged,
    /// and no memory is taken for them.
    /// </summary>
    private int ReadCount(int leastBytes)
    {
        var count = reader.ReadInt32();
        // Dividing the bytes left avoids an overflow that multiplying the count could cause. With
        // 30 bytes left and 12 for each thing, at most 2 are accepted; 0 is always valid.
        if (count < 0 || count > (stream.Length - stream.Position) / leastBytes)
            throw new InvalidDataException($"a count of {count} is impossible.");
        return count;
    }

    private NavGraph? ReadGraph(uint index)
    {
        var kind = reader.ReadByte();
        if (kind == 0)
            return null;
        var name = reader.ReadString();
        return kind switch
        {
            1 => ReadMesh(new NavMeshGraph(world, ReadSettings(name), index)),
            2 => ReadPoints(new PointGraph(world, name, index)),
            _ => throw new InvalidDataException($"there is no graph of kind {kind}."),
        };
    }

    private NavMeshSettings ReadSettings(string name)
    {
        // Arguments and initializers are evaluated in the order written, which is the order in the
        // file, so they must not be rearranged here or in the block below.
        var settings = new NavMeshSettings(name, ReadVector(), ReadVector())
        {
            Euler = ReadVector(),
            LayerMask = reader.ReadInt32(),
            CharacterRadius = ReadFinite(),
        };
        // Without saved settings, the remaining values stay as the constructor set them, and
        // nothing is read for them.
        return !withSettings ? settings : settings with
        {
            FromColliders = reader.ReadBoolean(),
            FromRenderMeshes = reader.ReadBoolean(),
            Tiled = reader.ReadBoolean(),
            TileSizeVoxels = reader.ReadInt32(),
            CellSize = ReadFinite(),
            ClimbHeight = ReadFinite(),
            WalkableHeight = ReadFinite(),
            MaxSlope = ReadFinite(),
            MinRegionSize = reader.ReadInt32(),
            MaxEdgeLength = ReadFinite(),
        };
    }

    private NavMeshGraph ReadMesh(NavMeshGraph graph)
    {
        if (!withNodes)
            return graph;
        // A triangle takes at least 5 bytes: three corner numbers of one byte or more, one byte of
        // properties and at least one for the penalty.
        var triangles = new TriNode[ReadCount(5)];
        var corners = new Vector3[ReadCount(12)];
        foreach (ref var corner in corners.AsSpan())
            corner = ReadVector();
        for (var i = 0; i < triangles.Length; i++)
            triangles[i] = new TriNode(graph, corners[ReadIndex(corners.Length)], corners[ReadIndex(corners.Length)], corners[ReadIndex(corners.Length)]);
        // The properties come after the corner numbers of all triangles, so they need a loop of
        // their own.
        foreach (var triangle in triangles)
            ReadProperties(triangle);
        graph.Replace(triangles);
        return graph;
    }

    private PointGraph ReadPoints(PointGraph graph)
    {
        // A point takes at least 14 bytes: 12 for its place, one for the properties and one or
        // more for the penalty.
        for (var left = withNodes ? ReadCount(14) : 0; left > 0; left--)
            ReadProperties(graph.Add(ReadVector()));
        return graph;
    }

    private void ReadProperties(NavNode node)
    {
        var properties = reader.ReadByte();
        // The lowest five bits hold the tag, 0 to 31, and the next one tells whether the node is
        // walkable: 37 is 32 + 5, so tag 5 and walkable.
        node.Tag = properties & 31;
        node.Walkable = (properties & 32) != 0;
        node.Penalty = (uint)reader.Read7BitEncodedInt64();
        nodes.Add(node);
    }

    private void ReadLinks(NavNode node)
    {
        for (var left = reader.Read7BitEncodedInt(); left > 0; left--)
        {
            var to = nodes[ReadIndex(nodes.Count)];
            var side = reader.ReadSByte();
            if (side is < -1 or > 2)
                throw new InvalidDataException($"a triangle has no side {side}.");
            node.Add(new NavLink(to, (uint)reader.Read7BitEncodedInt64()) { Side = side });
        }
    }

    private void ReadModifier(NavModifierRegistry modifiers)
    {
        var id = reader.ReadUInt64();
        var type = reader.ReadString();
        var points = new int[ReadCount(4)];
        foreach (ref var point in points.AsSpan())
            point = reader.ReadInt32();
        // The whole record is taken before the modifier is looked up, so the stream stands at the
        // next one even if this one is missing. A modifier that is found reads from a stream of
        // its own and cannot run into its neighbour's data.
        var record = reader.ReadBytes(ReadCount(1));

        var modifier = modifiers.Find(id);
        if (modifier && modifier.GetType().Name == type)
        {
            modifier.DeserializeReferences(new NavRecordReader(new BinaryReader(new MemoryStream(record)), nodes));
            return;
        }
        var reason = modifier ? "was not of the correct type or it has been destroyed" : "could not be found in the scene";
        Log.Warning($"Tried to deserialize a {type} reference, but the link {reason}.\nIf a {type} is included in serialized graph data, "
            + $"the same {type} component must be present in the scene when loading the graph data.");
        foreach (var point in points)
            if ((uint)point < (uint)nodes.Count)
                nodes[point].UnlinkAll(bothWays: true);
    }

    private int ReadIndex(int count)
    {
        var index = reader.Read7BitEncodedInt();
        // With a count of 0 no index passes, so a triangle without any corners to choose from is
        // rejected here.
        return (uint)index < (uint)count ? index : throw new InvalidDataException($"number {index} of {count} does not exist.");
    }

    private Vector3 ReadVector() => new(ReadFinite(), ReadFinite(), ReadFinite());

    /// <summary>
    /// NaN and infinity are refused on reading, before they can reach a graph's settings or the
    /// places of its nodes.
    /// </summary>
    private float ReadFinite()
    {
        var value = reader.ReadSingle();
        return float.IsFinite(value) ? value : throw new InvalidDataException("a number is not finite.");
    }
}
