namespace Game;

/// <summary>Names a setting and the objects that belong to it.</summary>
public sealed class ObjectOptionsToggler : Component
{
    public OptionToggle.Id option;
    public SceneObject? trueObject, falseObject;
}
