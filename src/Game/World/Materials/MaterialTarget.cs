namespace Game;

/// <summary>Names one of a renderer's materials, for weapons and vehicles that change it during play.</summary>
public sealed class MaterialTarget
{
    public Renderer? targetRenderer;
    public int materialSlot;
    private Material? cachedMaterial;

    public bool HasTarget() => targetRenderer;

    /// <summary>The renderer's own copy.</summary>
    public Material? Get() => cachedMaterial ??= Guarded(renderer => renderer.Materials[materialSlot]);

    public Material? GetSharedMaterial() => Guarded(renderer => renderer.SharedMaterials[materialSlot]);

    public void SetMaterial(Material material)
    {
        cachedMaterial = material;
        Guarded(renderer =>
        {
            Material[] changed = [.. renderer.SharedMaterials];
            changed[materialSlot] = material;
            renderer.SharedMaterials = changed;
            return material;
        });
    }

    /// <summary>A content pack may name a material that the renderer does not have.</summary>
    private Material? Guarded(Func<Renderer, Material> work)
    {
        try
        {
            return work(targetRenderer!);
        }
        catch (Exception failure) when (failure is IndexOutOfRangeException or NullReferenceException)
        {
            ModManager.HandleModException(failure);
            return null;
        }
    }
}
