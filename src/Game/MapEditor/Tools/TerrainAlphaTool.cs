/*
 * Raises the share of the active layer below the brush and records the stroke for the history.
 * While the button is held, TerrainTool calls Work, which notes the region in the stroke and then
 * paints it. Once the button is up or the tool is left, AddUndoActionIfAny closes the stroke.
 */
namespace Game;

/// <summary>Paints the ground with one of its layers; the others shrink in proportion.</summary>
public sealed class TerrainAlphaTool : TerrainTool
{
    private const float intensityMultiplier = 20;

    private TerrainAlphamap.Layer? activeLayer;
    private GroundStroke<TerrainAlphamap.State>? stroke;

    private static TerrainAlphamap Ground => MapEditorTerrain.instance!.GetAlphamap();

    public void SetActiveLayer(TerrainAlphamap.Layer layer) => activeLayer = layer;

    /// <summary>The layer that is painted with. If it was removed, the first one takes its place; null on ground without layers.</summary>
    public TerrainAlphamap.Layer? GetActiveLayer() => activeLayer?.FindIndex() >= 0 ? activeLayer : activeLayer = Ground.GetLayers().FirstOrDefault();

    protected override void Work(Vector3 brushPosition)
    {
        if (GetActiveLayer() is not { } layer)
            return;
        var region = new AlphamapRegion(MapEditorTerrain.instance!, layer, brushSize, brushPosition);
        // This must come before Paint, or the stroke would record ground that is already painted.
        CreateUndoActionIfNone(region);
        Paint(region, brushIntensity * intensityMultiplier);
    }

    protected override void AddUndoActionIfAny()
    {
        if (stroke is not null && !stroke.Before.TrueForAll(part => part.IsStill()))
            MapEditor.instance!.AddUndoableAction(new RestoreTerrainAlphaAction(stroke.Before));
        // Cleared even if nothing changed, so that the next press begins a new stroke.
        stroke = null;
    }

    private void CreateUndoActionIfNone(in AlphamapRegion region)
    {
        var ground = region.alphamap;
        stroke ??= new(ground.width, ground.height, ground.GetState);
        stroke.Touch(region.xBase, region.yBase, region.width, region.height);
    }

    private static void Paint(AlphamapRegion region, float intensity)
    {
        // Frame time makes the speed independent of the frame rate. At brush strength 0.5 the
        // intensity is 10, so a frame of 0.02 seconds adds 0.2 where the falloff is 1.
        region.ForEach((value, x, y) => Math.Clamp(value + region.DistanceFalloff(x, y) * intensity * Clock.FrameTime, 0, 1));
        region.Apply();
    }
}
