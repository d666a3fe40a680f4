namespace Game;

/// <summary>The looks of a side's soldiers: body, the player's arms and his kicking leg.</summary>
public sealed class ActorSkin : ILasting
{
    public string name = "New Skin";
    public MeshSkin? characterSkin, armSkin, kickLegSkin;

    public override string ToString() => name;

    public sealed class MeshSkin : ILasting
    {
        /// <summary>None leaves the soldier his own body.</summary>
        public Mesh? mesh;
        public Material[] materials = [];
        /// <summary>Index of the material that takes the team's colour; −1 for none.</summary>
        public int teamMaterial = -1;

        public MeshSkin() { }
        public MeshSkin(Mesh? mesh, Material[] materials, int teamMaterial = -1) => (this.mesh, this.materials, this.teamMaterial) = (mesh, materials, teamMaterial);
    }
}
