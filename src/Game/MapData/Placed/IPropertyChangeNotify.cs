namespace Game;

/// <summary>Has to do something when one of its settings has been changed from outside.</summary>
public interface IPropertyChangeNotify
{
    void OnPropertyChanged();
}
