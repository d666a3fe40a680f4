namespace Game;

/// <summary>
/// Switches on all children of its object when the screen is created. Authors can therefore keep them switched off in the template while they work
/// on it.
/// </summary>
[ForAuthors("Screens")]
public sealed class ActivateAndSetUIScale : ActivateChildren;
