namespace Game;

/// <summary>What the sides wear.</summary>
public sealed partial class ActorManager
{
    /// <summary>Replaces every body when the player wants boxes for soldiers.</summary>
    public Mesh? boxManMesh;
    /// <summary>The colours of both sides on skins that have a place for them, then those of the sick and of the very sick.</summary>
    public Material[] teamActorMaterial = [];
    /// <summary>One name is that of a man who will not fight without his music.</summary>
    public string walkmanName = "";
    public ActorAccessory? walkmanAccessory;
    /// <summary>The body and the clothes that a soldier's template has.</summary>
    [State] public readonly ActorSkin defaultActorSkin = new() { name = "Default", characterSkin = new(null, []) };
    private readonly ActorSkin?[] actorSkin = new ActorSkin?[2];
    /// <summary>Nobody has chosen other clothes for the team of this match.</summary>
    [State] public readonly bool[] hasDefaultSkin = [true, true];

    /// <summary>The match says what its teams wear; models that the level brings come before that.</summary>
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

    /// <summary>All of a team change their clothes, and those who come later wear them too.</summary>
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
        if (actor.team is 0 or 1 && instance.actorSkin[actor.team] is { } skin)
            actor.SetModelSkin(skin);
    }

    /// <summary>Dresses bodies that only look like soldiers.</summary>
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
