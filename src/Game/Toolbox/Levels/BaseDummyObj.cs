namespace Game;

/// <summary>An object that can be renamed from outside.</summary>
public sealed class BaseDummyObj : Component
{
    public void SetName(string name) => Object.Name = name;
}
