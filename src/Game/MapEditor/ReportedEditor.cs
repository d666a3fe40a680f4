/*
 * Builds a fresh snapshot from the live editor, its history and the current tool each time State
 * is called, and changes nothing in them.
 */
namespace Game;

/// <summary>
/// Reports the state of the map editor to the Director: what is selected, which tool is used, whether anything is unsaved.
/// </summary>
internal static class ReportedEditor
{
    [Reported("editor")]
    private static object? State()
    {
        // Without a living assistant that has a map there is no state to report; this check comes
        // before the editor's instance is used below.
        if (!MapEditor.IsAvailable() || MapEditorAssistant.instance is not { IsAlive: true, HasMap: true })
            return null;
        var (editor, history) = (MapEditor.instance, MapEditor.instance.GetActionHistory());
        return new
        {
            things = editor.FindObjectsToSave<MapEditorObject>().Length,
            chosen = editor.GetSelection().GetObjects().Select(obj => obj.Name).ToArray(),
            chosenAt = editor.GetSelection().Empty ? null : Array.ConvertAll(Coordinates(editor.GetSelection().GetObjects()[0].Transform.Position), MathF.Round),
            chosenCount = editor.GetSelection().GetObjects().Length,
            tool = MeTools.instance.GetCurrent() is { IsAlive: true } tool ? tool.GetType().Name : "",
            canUndo = history.CanUndo, canRedo = history.CanRedo, unsaved = editor.HasUnsavedChanges,
            file = Path.GetFileNameWithoutExtension(MapEditor.descriptorFilePath),
        };
    }

    /// <summary>
    /// As an array, the position can be rounded number by number: (1.6, 0, -2.4) is reported as 2,
    /// 0, -2.
    /// </summary>
    private static float[] Coordinates(Vector3 place) => [place.X, place.Y, place.Z];
}
