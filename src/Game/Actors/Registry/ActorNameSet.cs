namespace Game;

/// <summary>A list of names for bots.</summary>
public sealed class ActorNameSet
{
    public List<string> names = [];

    public ActorNameSet Clone() => new() { names = [.. names] };
}
