namespace Game;

/// <summary>Stores which objects belong to an option, one for yes and one for no.</summary>
[ForAuthors("Marks")]
public sealed class ObjectOptionsToggler : Component
{
    public OptionToggle.Id option;
    public SceneObject? trueObject, falseObject;
}
