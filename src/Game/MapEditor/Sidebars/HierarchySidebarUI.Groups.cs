namespace Game;

/// <summary>The groups that the author of a map has made: a click on one selects all its objects.</summary>
public sealed partial class HierarchySidebarUI
{
    private sealed record MapEditorGroup(string name, MapEditorObject[] objects);

    /// <summary>The selected objects, and the groups that contain any of them.</summary>
    private readonly record struct SelectionInfo(MapEditorObject[] objects, MapEditorGroup[] groups);

    private readonly List<MapEditorGroup> groups = [];
    private int nextGroup = 1;

    private SelectionInfo GetSelectionInfo()
    {
        MapEditorObject[] objects = [.. editor.GetSelection().GetObjects().Select(chosen => chosen.Get<MapEditorObject>()).OfType<MapEditorObject>()];
        var chosen = objects.ToHashSet();
        return new(objects, [.. groups.Where(group => group.objects.Any(chosen.Contains))]);
    }

    private string NextGroupName() => multiLangConst.Fill($"Group {nextGroup++}");

    /// <summary>Makes a group of the selected objects. Groups that already contain any of them are merged into it.</summary>
    private void CreateGroupOrMerge()
    {
        var (objects, touched) = GetSelectionInfo();
        groups.RemoveAll(touched.Contains);
        groups.Add(new(touched.Length > 0 ? touched[0].name : NextGroupName(), [.. objects.Concat(touched.SelectMany(group => group.objects)).Distinct()]));
        UpdateHierarchy();
    }

    private void RemoveGroup()
    {
        groups.RemoveAll(GetSelectionInfo().groups.Contains);
        UpdateHierarchy();
    }

    private void RenameGroup()
    {
        var touched = GetSelectionInfo().groups;
        if (touched.Length > 1)
            MessageUI.ShowMessage("It is not possible to rename multiple groups at once.", "Rename group");
        if (touched.Length != 1)
            return;
        MessageUI.ShowPrompt("Enter a new group name", "Rename group", touched[0].name, box =>
        {
            if (box.GetDialogResult() != MessageUI.DialogResult.Ok || groups.IndexOf(touched[0]) is var place && place < 0)
                return;
            groups[place] = touched[0] with { name = box.GetInputText() };
            UpdateHierarchy();
        });
    }
}
