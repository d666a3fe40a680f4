/*
 * Takes over objects that are not yet placed, hangs them under one transform so that they move and
 * turn as a group, and puts clones of them on the map. SetPreviewObjects must have stored an array
 * before PlaceObjects is called. Passing null destroys the previews and makes CanPlace false.
 */
namespace Game;

public sealed partial class PlaceTool
{
    /// <summary>The parent of the previews of what will be placed, with its origin in their middle.</summary>
    public sealed class Placeholder : Component
    {
        private MapEditorObject[]? previewObjects;

        public bool CanPlace => previewObjects is not null;

        public void SetPreviewObjects(MapEditorObject[]? editorObjects)
        {
            foreach (var old in previewObjects ?? [])
                if (old)
                    old.Object.Destroy();
            previewObjects = editorObjects;
            PreviewEffect.IsNeeded = editorObjects is not null;
            Transform.Rotation = Quaternion.Identity;
            if (editorObjects is not { Length: > 0 })
                return;
            // Things at X 2 and 6 have their middle at 4 and get the offsets -2 and 2, so the
            // group turns about that middle. The return above keeps an empty array from dividing
            // by zero.
            var center = editorObjects.Aggregate(Vector3.Zero, (sum, thing) => sum + thing.Transform.Position) / editorObjects.Length;
            foreach (var thing in editorObjects)
            {
                thing.Transform.SetParent(null);
                thing.Transform.Position -= center;
                thing.Transform.SetParent(Transform, keepPlace: false);
                thing.RenderAsPreview(true);
            }
        }

        /// <summary>Places copies of the previews on the map. The previews themselves go on following the pointer.</summary>
        public MapEditorObject[] PlaceObjects() => [.. previewObjects!.Select(Place).OfType<MapEditorObject>()];

        private static MapEditorObject? Place(MapEditorObject preview)
        {
            var placed = preview.Clone();
            // PlaceObjects filters this null out, so its result can be shorter than the list of
            // previews.
            if (!placed)
                return null;
            placed.Transform.SetParent(MapEditorAssistant.instance!.lateAwake!.Transform);
            placed.RenderAsPreview(false);
            return placed;
        }
    }
}
