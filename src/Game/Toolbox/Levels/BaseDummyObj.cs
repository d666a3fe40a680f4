namespace Game;

/// <summary>Lets code rename its object, with <c>SetName</c>.</summary>
[ForAuthors("Levels")]
public sealed class BaseDummyObj : Component
{
    public void SetName(string name) => Object.Name = name;
}
