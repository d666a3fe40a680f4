namespace Game;

/// <summary>
/// Has no effect in the game. Authors note with it which object should be there while an option is on, and which one while it is off.
/// </summary>
[ForAuthors("Marks")]
public sealed class ObjectOptionsToggler : Component
{
    public OptionToggle.Id option;
    public SceneObject? trueObject, falseObject;
}
