namespace Game;

/// <summary>Shows where a brush lies on the ground. Hills hide it like everything else that lies there.</summary>
public sealed class TerrainBrushGizmo : AbstractGizmo
{
    private TerrainProjector projector = null!;

    /// <summary>Sets how many metres the brush is across.</summary>
    public void SetSize(float size) => projector.SetSize(size);

    /// <summary>Lays the brush on the ground anew after the ground below it has changed.</summary>
    public void UpdateMeshAsync() => projector.UpdateMeshAsync();

    protected override void OnCreated()
    {
        projector = GetInChildren<TerrainProjector>(includeInactive: true)!;
        base.OnCreated();
        Utils.MoveToLayer(Object, 0);
    }
}
