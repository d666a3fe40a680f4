/*
 * Gathers the things that no capture point covers and passes if there are none; otherwise the
 * problem's action selects them in the editor.
 */
namespace Game;

/// <summary>Checks that all things of a kind stand near enough to some capture point; height counts too.</summary>
public abstract class WithinProtectRange<T>(string message) : ValidationRule where T : MapEditorObject
{
    public override bool Validate(out ValidationResult result)
    {
        var points = Points;
        // Without capture points everything counts as unprotected; without things the rule passes.
        var notProtected = Array.FindAll(MapEditor.instance!.FindObjectsToSave<T>(), thing => !Array.Exists(points, point => IsProtected(thing, point)));
        return Check(notProtected.Length == 0, message, () => Show(notProtected), out result);
    }

    /// <summary>
    /// The limit is inclusive: with a range of 50, a thing 30 aside and 40 higher is just covered.
    /// </summary>
    private static bool IsProtected(T thing, MeoCapturePoint point) => Vector3.Distance(thing.Transform.Position, point.Transform.Position) <= point.protectRange;

    private static void Show(T[] things)
    {
        MapEditor.instance!.SetSelection(new(Array.ConvertAll(things, thing => thing.GetSelectableObject())));
        MeTools.instance.SwitchToNoopTool();
        MapEditor.instance.GetEditorUI().ShowOnlyTool();
    }
}
