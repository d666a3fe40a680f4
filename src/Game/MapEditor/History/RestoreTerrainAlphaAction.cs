namespace Game;

/// <summary>The whole surface of the ground, as it was before its layers changed.</summary>
public sealed class RestoreTerrainAlphaAction(TerrainAlphamap alphamap) : UndoableAction
{
    private readonly TerrainAlphamap.State before = alphamap.GetState();
    private TerrainAlphamap.State? after;

    public override void Undo()
    {
        after = alphamap.GetState();
        before.Revert();
    }

    public override void Redo() => after?.Revert();
    public override long SizeInBytes() => (before.Count + (after?.Count ?? 0)) * 8L + 128;
}
