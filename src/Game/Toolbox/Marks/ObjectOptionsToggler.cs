namespace Game;

/// <summary>An author's note: which object is to be there while an option is on, and which one while it is off.</summary>
[ForAuthors("Marks")]
public sealed class ObjectOptionsToggler : Component
{
    public OptionToggle.Id option;
    public SceneObject? trueObject, falseObject;
}
