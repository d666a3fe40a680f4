namespace Game;

/// <summary>Gives a material another colour; everything that uses the material changes with it: all tents of a camp, all cars of a side.</summary>
[ForAuthors("Looks")]
public sealed class MaterialColorChanger : Component
{
    public Material? material;
    public Color color;

    protected override void OnEnabled()
    {
        if (material is null)
            return;
        Originals.Remember(material);
        material.Color = color;
    }
}
