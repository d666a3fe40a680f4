namespace Game;

/// <summary>What the sides wear.</summary>
public sealed partial class ActorManager
{
    /// <summary>Replaces every body when the player wants boxes for soldiers.</summary>
    public Mesh? boxManMesh;

    /// <summary>Clothes that a content pack brought for the team; without any, soldiers keep those of their template.</summary>
    public static void ApplyGlobalTeamSkin(Actor actor)
    {
        if (actor.team is 0 or 1 && GameManager.instance.teamInfo.team[actor.team].skin is { } skin)
            actor.SetModelSkin(skin);
    }

    public static void ApplyOverrideSkinnedMesh(SkinnedRenderer renderer, ActorSkin.MeshSkin skin, int team)
    {
        if (skin.mesh is null)
            return;
        renderer.Mesh = skin.mesh;
        renderer.SharedMaterials = skin.materials;
    }
}
