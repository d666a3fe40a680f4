namespace Game;

/// <summary>
/// The static method carries out a line of the Director's scripts, for instance <c>match ISLAND bots=60</c>. The line's further words
/// become its parameters; a list at the end takes all that are left. A method that lasts returns an enumerator: the game runs on for
/// as many seconds as it yields, at least one frame. Such a method stands in the room of its subject.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class DirectedAttribute(string line) : Attribute
{
    public string Line { get; } = line;
}
