namespace Game;

/// <summary>Switches the children of a screen on.</summary>
public sealed class ActivateAndSetUIScale : ActivateChildren;
