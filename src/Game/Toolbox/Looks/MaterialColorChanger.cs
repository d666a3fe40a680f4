namespace Game;

/// <summary>Gives a material a colour; all that share it change with it.</summary>
public sealed class MaterialColorChanger : Component
{
    public Material? material;
    public Color color;

    protected override void OnEnabled()
    {
        if (material is not null)
            material.Color = color;
    }
}
