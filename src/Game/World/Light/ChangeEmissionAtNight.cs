namespace Game;

/// <summary>
/// Dims glowing materials, texts and images during battles at night, so that a sign that is readable by day does not dazzle the player.
/// </summary>
[ForAuthors("Looks")]
public sealed class ChangeEmissionAtNight : Component
{
    /// <summary>
    /// The material properties that can hold the colour of a glow. If a material has several of them, only the first one is dimmed.
    /// </summary>
    public static readonly string[] PROPERTIES = ["_TintColor", "_EmissionColor"];
    /// <summary>The dimmed copy of each material. All things that share the material share the copy, too.</summary>
    public static readonly Dictionary<Material, Material> tweakedMaterials = [];

    public MaterialTarget[] targets = [];
    /// <summary>Texts and images on screens in the level, which are dimmed as well.</summary>
    public Graphic[] uiTargets = [];
    public Color multiplyEmissionColor = new(0.5f, 0.5f, 0.5f);

    protected override void OnStarted() => MatchEvents.OnceStarted(Dim);

    private void Dim(MatchStarted match)
    {
        if (!GameManager.instance || !GameManager.GameParameters().nightMode)
            return;
        foreach (var target in targets)
        {
            if (target.GetSharedMaterial() is not { } material)
                return;
            if (!tweakedMaterials.TryGetValue(material, out var copy))
                tweakedMaterials[material] = copy = Dim(material);
            target.SetMaterial(copy);
        }
        foreach (var graphic in uiTargets)
            graphic.Color *= multiplyEmissionColor;
    }

    private Material Dim(Material material)
    {
        var copy = new Material(material) { Name = material.Name + " night tweak" };
        if (Array.Find(PROPERTIES, material.Has) is { } property)
            copy.SetColor(property, material.GetColor(property) * multiplyEmissionColor);
        return copy;
    }

    [ResetsStatics]
    public static void ForgetMaterials() => tweakedMaterials.Clear();
}
