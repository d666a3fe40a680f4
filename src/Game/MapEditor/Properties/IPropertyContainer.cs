namespace Game;

/// <summary>Has members that an author may set.</summary>
public interface IPropertyContainer;
