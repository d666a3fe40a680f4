namespace Game;

/// <summary>Marks a plain class that groups inputs, so that <see cref="WindowBase"/> also looks for inputs in its fields.</summary>
public interface IValueChangeFieldsProvider;
