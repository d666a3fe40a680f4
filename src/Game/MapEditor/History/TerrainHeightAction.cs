namespace Game;

/// <summary>
/// Undoes a change of the ground's height. It keeps the parts of the ground that a stroke touched, as they were before and after it.
/// </summary>
public sealed class TerrainHeightAction(List<HeighmapRegion> before) : UndoableAction
{
    private List<HeighmapRegion> after = [];

    public void SetAfter(List<HeighmapRegion> regions) => after = regions;

    public override void Undo() => before.ForEach(part => part.Apply());
    public override void Redo() => after.ForEach(part => part.Apply());
    public override long SizeInBytes() => before.Concat(after).Sum(part => part.heights.Length) * 8L + 128;
}
