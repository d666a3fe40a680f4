namespace Game;

/// <summary>Marks a component with members that the author of a map may set.</summary>
public interface IPropertyContainer;
