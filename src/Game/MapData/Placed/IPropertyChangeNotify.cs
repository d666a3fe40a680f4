namespace Game;

/// <summary>Is told when one of its settings has been changed from outside.</summary>
public interface IPropertyChangeNotify
{
    void OnPropertyChanged();
}
