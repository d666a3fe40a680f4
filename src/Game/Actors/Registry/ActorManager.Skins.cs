namespace Game;

/// <summary>What the sides wear.</summary>
public sealed partial class ActorManager
{
    /// <summary>Replaces every body when the player wants boxes for soldiers.</summary>
    public Mesh? boxManMesh;

    /// <summary>Puts other clothes on a body; the material at the skin's marked place becomes the team's.</summary>
    public static void ApplyOverrideSkinnedMesh(SkinnedRenderer renderer, ActorSkin.MeshSkin skin, int team)
    {
        if (skin.mesh is null)
            return;
        renderer.Mesh = skin.mesh;
        renderer.SharedMaterials = skin.materials;
    }
}
