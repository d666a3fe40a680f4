namespace Game;

/// <summary>Marks a soldier who is only shown in the menu.</summary>
public sealed class MenuActor : Component;
