namespace Game;

/// <summary>
/// Marks a static method that carries out a line of the Director's scripts, for instance <c>match ISLAND bots=60</c>. The line's other words
/// become its parameters; an array at the end takes all that are left. A method that takes some time returns an enumerator: the game runs on for
/// as many seconds as it yields, at least one frame. Such a method lies in the folder of what it deals with.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class DirectedAttribute(string line) : Attribute
{
    public string Line { get; } = line;
}
