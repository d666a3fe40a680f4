namespace Game;

/// <summary>Lists the soldiers' outfits that a content pack adds to the game.</summary>
public sealed class ActorSkinContentMod : Component
{
    public List<ActorSkin> skins = [];
}
