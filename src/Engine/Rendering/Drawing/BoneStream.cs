namespace Engine;

/// <summary>
/// The bone matrices of all bodies that a camera and its shadow maps can see, as rows for the shaders. Each body is written only once, even if
/// several of them see it, and all cores share the work.
/// </summary>
internal sealed class BoneStream
{
    private const int groupCount = 32, rowsWorthHelp = 2000;
    private static int lastPicture;
    /// <summary>
    /// The bodies, in groups that are written in parallel. Bodies with the same root object, such as the tracks of a tank, are always in the same
    /// group, because two threads must not read positions in the same tree of objects.
    /// </summary>
    private readonly List<SkinnedRenderer>[] groups = [.. Enumerable.Range(0, groupCount).Select(_ => new List<SkinnedRenderer>())];
    private readonly Action<int> writeGroup;
    private int picture;

    public BoneStream() => writeGroup = WriteGroup;

    public RecordStream Rows { get; } = new();

    public void Begin()
    {
        Rows.Clear();
        foreach (var group in groups)
            group.Clear();
        picture = ++lastPicture;
    }

    /// <summary>The index of the first row with a body's bones. Reserves the rows if the body is new in this picture.</summary>
    public int RowOf(SkinnedRenderer body)
    {
        if (body.BonePicture == picture)
            return body.BoneRow;
        body.BonePicture = picture;
        body.BoneRow = Rows.Count;
        Rows.Add(body.BindPoses.Length * 3);
        if (body.HasForeignBones)
            Write(body);
        else
            groups[(uint)body.Transform.Root.GetHashCode() % groupCount].Add(body);
        return body.BoneRow;
    }

    public void WriteAll(JointWork writing) => writing.Add(groupCount, writeGroup, isLarge: Rows.Count > rowsWorthHelp);

    private void WriteGroup(int group)
    {
        foreach (var body in groups[group])
            Write(body);
    }

    private void Write(SkinnedRenderer body) => body.WriteBones(Rows.At(body.BoneRow, body.BindPoses.Length * 3));

    [ResetsStatics]
    private static void Reset() => lastPicture = 0;
}
