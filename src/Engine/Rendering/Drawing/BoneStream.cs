namespace Engine;

/// <summary>The bones of all bodies in a picture. A body that several views see is written once.</summary>
internal sealed class BoneStream
{
    private static int lastPicture;
    private int picture;

    public RecordStream Rows { get; } = new();

    public void Begin()
    {
        Rows.Clear();
        picture = ++lastPicture;
    }

    /// <summary>First row of a body's bones.</summary>
    public int RowOf(SkinnedRenderer body)
    {
        if (body.BonePicture == picture)
            return body.BoneRow;
        body.BonePicture = picture;
        body.BoneRow = Rows.Count;
        body.WriteBones(Rows.Add(body.BindPoses.Length * 3));
        return body.BoneRow;
    }

    [ResetsStatics]
    private static void Reset() => lastPicture = 0;
}
