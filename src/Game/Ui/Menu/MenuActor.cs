namespace Game;

/// <summary>Marks a soldier who only stands in the menu.</summary>
public sealed class MenuActor : Component;
