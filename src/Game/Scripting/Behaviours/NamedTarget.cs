namespace Game;

/// <summary>An object that a pack hands to its script under a name.</summary>
public struct NamedTarget()
{
    public string name = "";
    public SceneObject? value;
}
