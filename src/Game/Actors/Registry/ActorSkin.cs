namespace Game;

/// <summary>How the soldiers of a side look: their body, and the arms and the kicking leg that the player sees of himself.</summary>
public sealed class ActorSkin : ILasting
{
    public string name = "New Skin";
    public MeshSkin? characterSkin, armSkin, kickLegSkin;

    public override string ToString() => name;

    public sealed class MeshSkin : ILasting
    {
        /// <summary>The mesh of the body; null to keep the one that the soldier already has.</summary>
        public Mesh? mesh;
        public Material[] materials = [];
        /// <summary>The number of the material that takes the team's colour; −1 for none.</summary>
        public int teamMaterial = -1;

        public MeshSkin() { }
        public MeshSkin(Mesh? mesh, Material[] materials, int teamMaterial = -1) => (this.mesh, this.materials, this.teamMaterial) = (mesh, materials, teamMaterial);
    }
}
