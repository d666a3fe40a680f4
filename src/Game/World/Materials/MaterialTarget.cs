namespace Game;

/// <summary>Names one of a renderer's materials, for weapons and vehicles that change it during play.</summary>
public sealed class MaterialTarget
{
    public Renderer? targetRenderer;
    public int materialSlot;
    [State] public Material? cachedMaterial, unpaintedMaterial;
    private static readonly Dictionary<(Material, Color), Material> paints = [];

    public bool HasTarget() => targetRenderer;

    /// <summary>The renderer's own copy of the material, made when it is first asked for.</summary>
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

    /// <summary>
    /// Gives the material a colour. Things with the same material and colour share one copy, so that many of them are drawn together.
    /// </summary>
    public void Paint(Color color)
    {
        unpaintedMaterial ??= GetSharedMaterial();
        if (unpaintedMaterial is null)
            return;
        if (!paints.TryGetValue((unpaintedMaterial, color), out var paint))
            paints[(unpaintedMaterial, color)] = paint = new Material(unpaintedMaterial) { Color = color };
        SetMaterial(paint);
    }

    /// <summary>
    /// Forgets all coloured copies, since they would keep the content of packs in memory. They are made again when they are needed.
    /// </summary>
    [ResetsStatics]
    public static void ForgetPaints() => paints.Clear();

    /// <summary>
    /// Calls a function that gets one of the renderer's materials. If there is no such material, as can happen in content packs, the error is
    /// reported and the result is null.
    /// </summary>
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
