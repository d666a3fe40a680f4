namespace Game;

/// <summary>Checks that each capture point is linked to another one.</summary>
public sealed class AllNeighboursAssigned : ValidationRule
{
    public override bool Validate(out ValidationResult result) =>
        Check(SaveMapUI.AreAllNeighboursAssigned(), "Some neighbours are unassigned", MapEditor.instance!.GetEditorUI().ShowOnlyLevelDetails<NeighboursUI>, out result);
}
