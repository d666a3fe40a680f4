namespace Game;

/// <summary>A component with a method that is called when one of its settings was changed in the map editor.</summary>
public interface IPropertyChangeNotify
{
    void OnPropertyChanged();
}
