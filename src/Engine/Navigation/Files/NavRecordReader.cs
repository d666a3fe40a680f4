namespace Engine;

/// <summary>Reads back the data that a modifier wrote with a <see cref="NavRecordWriter"/> when the graphs were saved.</summary>
public sealed class NavRecordReader
{
    private readonly BinaryReader reader;
    private readonly List<NavNode> nodes;

    internal NavRecordReader(BinaryReader reader, List<NavNode> nodes) => (this.reader, this.nodes) = (reader, nodes);

    public int ReadInt32() => reader.ReadInt32();
    public ulong ReadUInt64() => reader.ReadUInt64();
    public bool ReadBoolean() => reader.ReadBoolean();
    public Vector3 ReadVector3() => new(reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle());

    public NavNode? ReadNode()
    {
        var number = reader.ReadInt32();
        return (uint)number < (uint)nodes.Count ? nodes[number] : null;
    }
}
