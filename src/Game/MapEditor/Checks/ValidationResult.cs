namespace Game;

/// <summary>What is wrong with a map, in a sentence for its author, and the way to where he can mend it.</summary>
public readonly record struct ValidationResult(string message, Action openDetails)
{
    public static readonly ValidationResult empty = new("", () => { });
}
