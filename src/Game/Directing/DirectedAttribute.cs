namespace Game;

/// <summary>
/// Marks a static method that carries out a command of the Director's scripts, for instance <c>match ISLAND bots=60</c>. The words after the
/// command's name become the method's parameters; an array at the end takes all that are left. A method that takes time returns an
/// enumerator: each number that it yields is how many seconds the game runs on, but at least one frame. Such methods are in the folder of the
/// feature they deal with.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class DirectedAttribute(string line) : Attribute
{
    public string Line { get; } = line;
}
