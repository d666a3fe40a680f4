namespace Game;

/// <summary>Marks a plain group of inputs, so that a window looks for them in there too.</summary>
public interface IValueChangeFieldsProvider;
