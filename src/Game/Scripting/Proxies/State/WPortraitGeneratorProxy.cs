namespace Game;

/// <summary>Takes pictures of soldiers in the clothes of their side.</summary>
[Proxy("PortraitGenerator")]
public static class WPortraitGeneratorProxy
{
    public static Sprite? GetTeamActorPortraitSprite(WTeam team) => RuntimePortraitGenerator.GetTeamSprite(Side(team));
    public static Texture RenderTeamPortrait(WTeam team) => RuntimePortraitGenerator.RenderTeamPortrait(Side(team));
    public static Texture RenderSkinPortrait(Mesh? mesh, Material[] materials, int teamMaterialIndex, WTeam team) =>
        RuntimePortraitGenerator.RenderSkinPortrait(new(mesh, materials, teamMaterialIndex), (int)team);
    /// <summary>Moves and turns the camera, for heads of an unusual size.</summary>
    public static void SetPortraitRenderOffset(Vector3 positionOffset, Quaternion rotationOffset) => RuntimePortraitGenerator.ApplyOffset(positionOffset, rotationOffset);
    public static void ResetPortraitRenderOffset() => RuntimePortraitGenerator.ResetOffset();

    private static int Side(WTeam team) => Math.Clamp((int)team, 0, 1);
}
