namespace Game;

/// <summary>Undoes painting on the ground: restores the layers where a stroke painted, or everywhere if the list of layers was changed.</summary>
public sealed class RestoreTerrainAlphaAction(List<TerrainAlphamap.State> before) : UndoableAction
{
    private List<TerrainAlphamap.State> after = [];

    public RestoreTerrainAlphaAction(TerrainAlphamap alphamap) : this([alphamap.GetState()]) { }

    public override void Undo()
    {
        after = before.ConvertAll(part => part.Again());
        before.ForEach(part => part.Revert());
    }

    public override void Redo() => after.ForEach(part => part.Revert());
    public override long SizeInBytes() => before.Concat(after).Sum(part => part.Count) * 4L + 128;
}
