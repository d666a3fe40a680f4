namespace Game;

/// <summary>Lets code give its object another name, with <c>SetName</c>.</summary>
[ForAuthors("Levels")]
public sealed class BaseDummyObj : Component
{
    public void SetName(string name) => Object.Name = name;
}
