namespace Game;

/// <summary>The layers that the editor keeps for itself, and their masks.</summary>
public static class Layers
{
    /// <summary>The layer of invisible shapes by which things on the map can be clicked.</summary>
    public const int SELECTABLE_LAYER = 26;
    /// <summary>The layer of handles. They are drawn over everything else, and clicks hit them first.</summary>
    public const int GIZMO_PART_LAYER = 27;
    public const int TERRAIN_LAYER = 28;
    /// <summary>The layer of things that are about to be placed.</summary>
    public const int PREVIEW_LAYER = 29;

    public static int GetSelectableLayer() => SELECTABLE_LAYER;
    public static int GetGizmoPartLayer() => GIZMO_PART_LAYER;
    public static int GetTerrainLayer() => TERRAIN_LAYER;
    public static int GetPreviewLayer() => PREVIEW_LAYER;
    public static int GetSelectableLayerMask() => GetMask(SELECTABLE_LAYER);
    public static int GetGizmoPartLayerMask() => GetMask(GIZMO_PART_LAYER);
    public static int GetTerrainLayerMask() => GetMask(TERRAIN_LAYER);
    public static int GetPreviewLayerMask() => GetMask(PREVIEW_LAYER);

    public static int GetMask(int layer) => layer is >= 0 and <= 30 ? 1 << layer : throw new ArgumentException($"Invalid layer number: {layer}");
}
