namespace Game;

/// <summary>A mesh and its materials. The material with the number <c>teamMaterial</c> is shown in the colour of the soldier's side.</summary>
[Proxy("MeshSkin")]
public static class MeshSkinProxy
{
    extension(ActorSkin.MeshSkin self)
    {
        public Mesh? mesh { get => self.mesh; set => self.mesh = value; }
        public Material[] materials { get => self.materials; set => self.materials = value; }
        public int teamMaterial { get => self.teamMaterial; set => self.teamMaterial = value; }
    }

    [Constructor] public static ActorSkin.MeshSkin New(Mesh? mesh, Material[] materials, int teamMaterial) => new(mesh, materials, teamMaterial);
}
