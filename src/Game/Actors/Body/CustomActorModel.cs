namespace Game;

/// <summary>The body model that a content pack or a level gives to all soldiers of one side, from the start of the match.</summary>
[ForAuthors("Levels")]
public sealed class CustomActorModel : Component
{
    public SpawnPoint.Team team;
    public Mesh? actorMesh, armMesh, kickLegMesh;
    public Material[] materials = [], armMaterials = [], kickLegMaterials = [];
    /// <summary>Indices of the materials that get the side's colour, on the body, the arms and the kicking leg; −1 for none.</summary>
    public int actorMaterial = -1, armActorMaterial = -1, kickLegActorMaterial = -1;

    public ActorSkin ToActorSkin() => new()
    {
        name = Name,
        characterSkin = new(actorMesh, materials, actorMaterial),
        armSkin = new(armMesh, armMaterials, armActorMaterial),
        kickLegSkin = new(kickLegMesh, kickLegMaterials, kickLegActorMaterial),
    };
}
