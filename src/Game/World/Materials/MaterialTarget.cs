namespace Game;

/// <summary>Names one of a renderer's materials, for weapons and vehicles that change it during play.</summary>
public sealed class MaterialTarget
{
    public Renderer? targetRenderer;
    public int materialSlot;
    [State] public Material? cachedMaterial, unpaintedMaterial;
    private static readonly Dictionary<(Material, Color), Material> paints = [];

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

    /// <summary>Everything of the same stuff in the same colour shares one material, so that many such things are drawn together.</summary>
    public void Paint(Color color)
    {
        unpaintedMaterial ??= GetSharedMaterial();
        if (unpaintedMaterial is null)
            return;
        if (!paints.TryGetValue((unpaintedMaterial, color), out var paint))
            paints[(unpaintedMaterial, color)] = paint = new Material(unpaintedMaterial) { Color = color };
        SetMaterial(paint);
    }

    /// <summary>Mixed paints are made again when somebody wants them; they would keep what a pack has brought.</summary>
    [ResetsStatics]
    public static void ForgetPaints() => paints.Clear();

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
