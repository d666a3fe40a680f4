namespace Game;

/// <summary>The looks of a side's soldiers: body, the player's arms and his kicking leg.</summary>
public sealed class ActorSkin
{
    public string name = "New Skin";
    public MeshSkin? characterSkin, armSkin, kickLegSkin;

    public override string ToString() => name;

    /// <param name="mesh">None leaves the soldier his own body.</param>
    /// <param name="teamMaterial">Index of the material that takes the team's colour; −1 for none.</param>
    public sealed record MeshSkin(Mesh? mesh, Material[] materials, int teamMaterial = -1)
    {
        public Mesh? mesh { get; set; } = mesh;
        public Material[] materials { get; set; } = materials;
        public int teamMaterial { get; set; } = teamMaterial;
    }
}
