namespace Engine;

/// <summary>
/// A component that sees, once its template is read, whether its fields fit together. The author of a pack is told what does not with file
/// and line, long before the thing comes to life.
/// </summary>
public interface IProofread
{
    /// <summary>What is wrong, and what would be right; null when all is well.</summary>
    string? FindMistake();
}
