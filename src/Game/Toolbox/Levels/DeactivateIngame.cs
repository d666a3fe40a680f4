namespace Game;

/// <summary>Switches its object off as soon as the level has it: for notes and measures that only the author of a level sees.</summary>
[ForAuthors("Levels")]
public sealed class DeactivateIngame : Component
{
    protected override void OnCreated() => Object.SetActive(false);
}
