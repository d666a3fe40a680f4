namespace Game;

/// <summary>
/// Settings of a template that decide which of its shapes can be clicked in the map editor. Thin things need a shape that is easier to hit: a
/// collider that is switched off in the template serves for that, and is no obstacle in the game.
/// </summary>
public sealed class SelectableObjectSettings : Component
{
    public bool addMeshColliders = true;
    /// <summary>Whether clicks pass through the template's own colliders.</summary>
    public bool stripColliders = true;
}
