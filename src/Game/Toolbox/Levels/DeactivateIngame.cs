namespace Game;

/// <summary>
/// Switches its object off as soon as a match loads the level. For notes and measuring tools that only the level's author should see.
/// </summary>
[ForAuthors("Levels")]
public sealed class DeactivateIngame : Component
{
    protected override void OnCreated() => Object.SetActive(false);
}
