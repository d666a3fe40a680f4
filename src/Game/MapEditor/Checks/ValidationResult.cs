namespace Game;

/// <summary>A problem found in a map: a sentence that explains it to the author, and an action that opens the place where he can fix it.</summary>
public readonly record struct ValidationResult(string message, Action openDetails)
{
    public static readonly ValidationResult empty = new("", () => { });
}
