namespace Game;

/// <summary>The clothes that a content pack brings.</summary>
public sealed class ActorSkinContentMod : Component
{
    public List<ActorSkin> skins = [];
}
