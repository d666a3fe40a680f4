namespace Game;

/// <summary>
/// Settings of a template that decide which shapes a click on the thing can hit in the editor. Thin and airy things need a shape that is
/// easier to hit than they are: a collider that is switched off in the template serves for that, and is no obstacle in the game.
/// </summary>
public sealed class SelectableObjectSettings : Component
{
    public bool addMeshColliders = true;
    /// <summary>Whether clicks pass through the template's own colliders.</summary>
    public bool stripColliders = true;
}
