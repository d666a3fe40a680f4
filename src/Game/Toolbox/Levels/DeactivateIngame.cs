namespace Game;

/// <summary>Switches its object off as soon as it comes into being: for notes and measures that only the author of a level sees.</summary>
[ForAuthors("Levels")]
public sealed class DeactivateIngame : Component
{
    protected override void OnCreated() => Object.SetActive(false);
}
