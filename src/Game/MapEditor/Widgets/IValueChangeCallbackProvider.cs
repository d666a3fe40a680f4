namespace Game;

/// <summary>An input of any kind that calls back when its value was changed.</summary>
public interface IValueChangeCallbackProvider
{
    void RegisterOnValueChangeCallback(Action callback);
}
