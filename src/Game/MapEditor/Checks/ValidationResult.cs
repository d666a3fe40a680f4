namespace Game;

/// <summary>What is wrong with a map: a sentence for its author, and an action that opens the place where he can mend it.</summary>
public readonly record struct ValidationResult(string message, Action openDetails)
{
    public static readonly ValidationResult empty = new("", () => { });
}
