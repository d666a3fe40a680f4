namespace Game;

/// <summary>Checks that a way leads to or from each capture point.</summary>
public sealed class AllNeighboursAssigned : ValidationRule
{
    public override bool Validate(out ValidationResult result) =>
        Check(SaveMapUI.AreAllNeighboursAssigned(), "Some neighbours are unassigned", MapEditor.instance!.GetEditorUI().ShowOnlyLevelDetails<NeighboursUI>, out result);
}
