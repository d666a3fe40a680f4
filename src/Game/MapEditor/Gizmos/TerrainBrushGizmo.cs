namespace Game;

/// <summary>Shows the area of a brush on the ground. Hills in front of it hide it.</summary>
public sealed class TerrainBrushGizmo : AbstractGizmo
{
    private TerrainProjector projector = null!;

    /// <summary>Sets the diameter of the brush in metres.</summary>
    public void SetSize(float size) => projector.SetSize(size);

    /// <summary>Fits the brush to the ground again after the ground has changed.</summary>
    public void UpdateMeshAsync() => projector.UpdateMeshAsync();

    protected override void OnCreated()
    {
        projector = GetInChildren<TerrainProjector>(includeInactive: true)!;
        base.OnCreated();
        Utils.MoveToLayer(Object, 0);
    }
}
