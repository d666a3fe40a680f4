namespace Game;

/// <summary>A part of the ground before and after a stroke.</summary>
public sealed class TerrainHeightAction(HeighmapRegion region) : UndoableAction
{
    private readonly HeighmapRegion before = region;
    private HeighmapRegion after = region;

    public void SetAfter(HeighmapRegion region) => after = region;

    public override void Undo() => before.Apply();
    public override void Redo() => after.Apply();
    public override long SizeInBytes() => (before.heights.Length + after.heights.Length) * 8L + 128;
}
