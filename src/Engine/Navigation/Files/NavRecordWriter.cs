namespace Engine;

/// <summary>Writes the data that a <see cref="GraphModifier"/> saves with the graphs.</summary>
public sealed class NavRecordWriter
{
    private readonly BinaryWriter writer;
    private readonly Dictionary<NavNode, int> numbers;

    internal NavRecordWriter(BinaryWriter writer, Dictionary<NavNode, int> numbers) => (this.writer, this.numbers) = (writer, numbers);

    /// <summary>
    /// The numbers of all <see cref="PointNode"/>s that the modifier has written. If the modifier is missing when the file is read, these
    /// nodes lose their links.
    /// </summary>
    internal List<int> OwnPoints { get; } = [];

    public void Write(int value) => writer.Write(value);
    public void Write(ulong value) => writer.Write(value);
    public void Write(bool value) => writer.Write(value);

    public void Write(Vector3 value)
    {
        writer.Write(value.X);
        writer.Write(value.Y);
        writer.Write(value.Z);
    }

    public void Write(NavNode? node)
    {
        var number = node is null ? -1 : numbers.GetValueOrDefault(node, -1);
        writer.Write(number);
        if (node is PointNode && number >= 0)
            OwnPoints.Add(number);
    }
}
