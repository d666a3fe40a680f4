namespace Game;

/// <summary>The outfits and colours of the two sides.</summary>
public sealed partial class ActorManager
{
    /// <summary>The simple body, made of boxes, that all soldiers get if the player has chosen that option.</summary>
    public Mesh? boxManMesh;
    /// <summary>
    /// The materials that show a soldier's side, for skins that use them: one for each side, then those of ordinary and of strong zombies.
    /// </summary>
    public Material[] teamActorMaterial = [];
    /// <summary>The name of a bot who always wears a walkman.</summary>
    public string walkmanName = "";
    public ActorAccessory? walkmanAccessory;
    /// <summary>The skin of soldiers who have no other: the body and clothes of their template.</summary>
    [State] public readonly ActorSkin defaultActorSkin = new() { name = "Default", characterSkin = new(null, []) };
    private readonly ActorSkin?[] actorSkin = new ActorSkin?[2];
    /// <summary>For each team, whether it has no outfit of its own in this match.</summary>
    [State] public readonly bool[] hasDefaultSkin = [true, true];

    /// <summary>Finds out what the teams wear: the outfits chosen for the match, unless the level has models of its own.</summary>
    private void FindSkins()
    {
        for (var team = 0; team < actorSkin.Length; team++)
        {
            actorSkin[team] = GameManager.instance.teamInfo.team[team].skin;
            hasDefaultSkin[team] = actorSkin[team] is null;
        }
        foreach (var model in Scenes.FindAll<CustomActorModel>())
            SetGlobalTeamSkin((int)model.team, model.ToActorSkin());
    }

    /// <summary>The outfit of a team; null if it wears the usual clothes.</summary>
    public static ActorSkin? SkinOf(int team) => team is 0 or 1 ? instance.actorSkin[team] : null;

    /// <summary>Changes the outfit of a whole team, including soldiers who join it later.</summary>
    public static void SetGlobalTeamSkin(int team, ActorSkin skin)
    {
        if (team is not (0 or 1))
            return;
        instance.actorSkin[team] = skin;
        foreach (var actor in ActorsOnTeam(team))
            actor.SetModelSkin(skin);
    }

    public static void ApplyGlobalTeamSkin(Actor actor)
    {
        if (SkinOf(actor.team) is { } skin)
            actor.SetModelSkin(skin);
    }

    /// <summary>Applies a team's outfit to a model that only looks like a soldier, for instance in a menu.</summary>
    public static void ApplyGlobalTeamSkin(SkinnedRenderer body, int team)
    {
        if (instance.actorSkin[team]?.characterSkin is { } skin)
            ApplyOverrideSkinnedMesh(body, skin, team);
    }

    public static void ApplyOverrideSkinnedMesh(SkinnedRenderer renderer, ActorSkin.MeshSkin skin, int team)
    {
        var materials = skin.materials;
        if (skin.teamMaterial >= 0 && skin.teamMaterial < materials.Length && ColorScheme.GetActorMaterial(team) is { } own)
        {
            materials = [.. materials];
            materials[skin.teamMaterial] = own;
        }
        (renderer.Mesh, renderer.SharedMaterials) = (skin.mesh, materials);
    }
}
