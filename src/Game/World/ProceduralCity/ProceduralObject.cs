namespace Game.ProceduralCity;

/// <summary>A piece of a town that is built from a few figures when it comes into the level.</summary>
public abstract class ProceduralObject : Component
{
    public virtual void Generate() => Log.Info("Generate " + this);

    /// <summary>The object looks like the mesh and is as solid, as far as it can be seen and touched.</summary>
    protected virtual void ApplyMesh(Mesh mesh, Material[] materials)
    {
        if (Get<ModelRenderer>() is { IsAlive: true } renderer)
            (renderer.Mesh, renderer.SharedMaterials) = (mesh, materials);
        if (Get<MeshCollider>() is { IsAlive: true } collider)
            collider.Mesh = mesh;
    }

    protected override void OnCreated() => Generate();
}
