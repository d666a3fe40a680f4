namespace Game;

/// <summary>A round brush that lies on the ground and works while the button is held. One stroke is one step of the history.</summary>
public abstract class TerrainTool : AbstractTool, IShowTerrainSidebar
{
    protected TerrainBrushGizmo gizmo = null!;
    /// <summary>Diameter of the brush, in metres.</summary>
    protected float brushSize = 10;
    /// <summary>Strength of the brush, 0 to 1.</summary>
    protected float brushIntensity = 0.5f;

    public override bool IsSelectionChangeAllowed() => false;

    public void SetSize(float size) => brushSize = size;
    public void SetIntensity(float intensity) => brushIntensity = Math.Clamp(intensity, 0, 1);

    /// <summary>
    /// Changes the ground below the brush. Called in each frame while the button is held and the pointer lies on the ground.
    /// </summary>
    protected abstract void Work(Vector3 brushPosition);

    /// <summary>Adds the finished stroke to the history, if there was one.</summary>
    protected abstract void AddUndoActionIfAny();

    protected override void OnInitialize()
    {
        base.OnInitialize();
        gizmo = MeGizmos.CreateTerrainBrushGizmo(Transform);
    }

    protected override void OnActivate() => gizmo.Activate(null);

    protected override void OnDeactivate()
    {
        if (gizmo)
            gizmo.Deactivate();
        AddUndoActionIfAny();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        var input = MeInput.instance!;
        if (!input.DragObjectInScene)
            AddUndoActionIfAny();
        if (MapEditorTerrain.instance!.RayCast(input.CursorToSceneRay(), out bool hitTerrain) is not { } point)
            return;
        Transform.Position = point;
        gizmo.SetSize(brushSize);
        if (!hitTerrain || !input.DragObjectInScene)
            return;
        Work(point);
        gizmo.UpdateMeshAsync();
    }
}
