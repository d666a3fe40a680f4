namespace Game;

/// <summary>
/// Switches on all children of its widget as soon as the screen has them, so that they can be switched off in the template while somebody
/// works on it.
/// </summary>
[ForAuthors("Screens")]
public sealed class ActivateAndSetUIScale : ActivateChildren;
