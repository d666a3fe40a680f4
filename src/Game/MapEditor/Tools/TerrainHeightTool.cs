/*
 * Changes the heights below the brush by the chosen operation. In each frame of a stroke, Work
 * builds a region around the brush, has the stroke record it, and only then changes and applies
 * it. When TerrainTool ends the stroke, AddUndoActionIfAny turns what was recorded into one step
 * of the history.
 */
namespace Game;

/// <summary>Raises or lowers the ground, smooths it, or flattens it to the height of a chosen place.</summary>
public sealed class TerrainHeightTool : TerrainTool
{
    public enum Operation { Raise, Smooth, Flatten }

    private const float raiseIntensityMultiplier = 0.2f, smoothIntensityMultiplier = 20;
    private static readonly Curve raiseIntensityCurve = new(new CurveKey(0, 0, 0, 0), new CurveKey(1, 1, 2, 2));

    private Operation operation = Operation.Smooth;
    /// <summary>The height that the ground is flattened to. If it is null, the first place that the author clicks sets it.</summary>
    private double? flattenHeight;
    private GroundStroke<HeighmapRegion>? stroke;

    public void SetOperation(Operation operation) => this.operation = operation;

    protected override void Work(Vector3 brushPosition)
    {
        var region = new HeighmapRegion(MapEditorTerrain.instance!, brushSize, brushPosition);
        // Without the key, the click that sets a missing height goes on to flatten at once. With
        // the key held, each frame samples anew and the ground stays as it is.
        if (operation == Operation.Flatten && (flattenHeight is null || MeInput.instance!.SampleTerrainModifier))
            SampleFlattenHeight(region);
        if (operation == Operation.Flatten && MeInput.instance!.SampleTerrainModifier)
            return;
        CreateUndoActionIfNone(region);
        PerformOperation(region);
    }

    protected override void AddUndoActionIfAny()
    {
        if (stroke is null)
            return;
        var before = stroke.Before;
        // The field is cleared before the check for changes, so a stroke that changed nothing is
        // dropped as well.
        stroke = null;
        if (before.TrueForAll(part => part.IsStill()))
            return;
        var action = new TerrainHeightAction(before);
        // The state after the stroke is taken here, over the same parts as the state before, while
        // the ground still is as the stroke left it.
        action.SetAfter(before.ConvertAll(part => part.Again()));
        MapEditor.instance!.AddUndoableAction(action);
    }

    private void CreateUndoActionIfNone(in HeighmapRegion region)
    {
        var heights = region.heightmap;
        stroke ??= new(heights.width, heights.height, (x, y, width, height) => new(heights, x, y, width, height));
        stroke.Touch(region.xBase, region.yBase, region.width, region.height);
    }

    private void PerformOperation(HeighmapRegion region)
    {
        switch (operation)
        {
            case Operation.Raise:
                Raise(region, MeInput.instance!.LowerTerrainModifier ? -GetRaiseItensity() : GetRaiseItensity());
                break;
            case Operation.Smooth:
                Smooth(region, smoothIntensityMultiplier * brushIntensity);
                break;
            default:
                Flatten(region);
                break;
        }
        region.Apply();
    }

    private float GetRaiseItensity() => raiseIntensityCurve.At(brushIntensity) * raiseIntensityMultiplier;

    private static void Raise(HeighmapRegion region, float intensity) =>
        region.ForEach((value, x, y) => value + region.DistanceFalloff(x, y) * intensity * Clock.FrameTime);

    private static void Smooth(HeighmapRegion region, float intensity)
    {
        // The means are taken before any height changes, so no cell is drawn towards a neighbour
        // that was already smoothed in this frame.
        var means = region.Multisample(region.size / 4);
        // In a slow frame the ground goes as far as the mean, not beyond it.
        region.ForEach((value, x, y) => value + (means[x, y] - value) * Math.Min(region.DistanceFalloff(x, y) * intensity * Clock.FrameTime, 1));
    }

    /// <summary>
    /// Brush strength plays no part: each cell with a falloff above zero takes the full height at
    /// once. Work has made sure that the height is set.
    /// </summary>
    private void Flatten(HeighmapRegion region) => region.ForEach((value, x, y) => region.DistanceFalloff(x, y) > 0 ? flattenHeight!.Value : value);

    private void SampleFlattenHeight(in HeighmapRegion region)
    {
        // Closes a stroke that is still open, so that flattening to the old height and to the new
        // one are separate steps of the history.
        AddUndoActionIfAny();
        flattenHeight = region.GetHeight(region.xCenter, region.yCenter);
    }
}
