namespace Game;

/// <summary>Lists the soldiers' outfits that a content pack adds to the game.</summary>
public sealed class ActorSkinContentMod : ContentMod
{
    public List<ActorSkin> skins = [];
}
