namespace Game.ProceduralCity;

/// <summary>A piece of a town, such as a house, whose mesh is computed from a few settings when the level is loaded.</summary>
public abstract class ProceduralObject : Component
{
    public virtual void Generate() => Log.Info("Generate " + this);

    /// <summary>Gives the mesh to the object's renderer and to its collider, as far as it has them.</summary>
    protected virtual void ApplyMesh(Mesh mesh, Material[] materials)
    {
        if (Get<ModelRenderer>() is { IsAlive: true } renderer)
            (renderer.Mesh, renderer.SharedMaterials) = (mesh, materials);
        if (Get<MeshCollider>() is { IsAlive: true } collider)
            collider.Mesh = mesh;
    }

    protected override void OnCreated() => Generate();
}
