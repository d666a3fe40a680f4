namespace Game;

/// <summary>A component that is told when one of its settings has been changed from outside.</summary>
public interface IPropertyChangeNotify
{
    void OnPropertyChanged();
}
