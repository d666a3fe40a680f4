namespace Game;

/// <summary>Switches all widgets right below it on, so that they may lie switched off in the template while somebody works on it.</summary>
[ForAuthors("Screens")]
public sealed class ActivateAndSetUIScale : ActivateChildren;
