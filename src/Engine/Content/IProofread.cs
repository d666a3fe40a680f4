namespace Engine;

/// <summary>
/// A component that checks whether its fields fit together once its template is read. So the author of a pack learns of a mistake, with
/// file and line, long before the component comes to life.
/// </summary>
public interface IProofread
{
    /// <summary>Returns what is wrong and what would be right; null if all is well.</summary>
    string? FindMistake();
}
