namespace Game;

/// <summary>Undoes the removal of a material from the map. Objects that used the material get it back.</summary>
public sealed class RemoveMaterialAction(MaterialList materialList, MapEditorMaterial removedMaterial) : UndoableAction
{
    private readonly MapEditorMaterial originalMaterial = removedMaterial.ShallowCopy();

    public override void Undo()
    {
        removedMaterial.CopyFrom(originalMaterial);
        materialList.Add(removedMaterial);
    }

    public override void Redo() => materialList.Remove(removedMaterial);
    public override long SizeInBytes() => 288;
}
