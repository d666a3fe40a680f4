namespace Game.ProceduralCity;

/// <summary>A piece of a town that is built from a few numbers when it comes into the level.</summary>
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
