/*
 * Gives the reasons for rejecting a map one base type, so that a caller can catch them together or
 * singly by nested type.
 */
namespace Game;

/// <summary>Says why a map file cannot be used.</summary>
public class MapDescriptorException(string message, Exception? cause = null) : Exception(message, cause)
{
    public sealed class NoHeader(string message, Exception? cause = null) : MapDescriptorException(message, cause);
    /// <summary>
    /// Also wraps whatever fails while ReadV1 reads the map; that failure is kept as the inner
    /// exception.
    /// </summary>
    public sealed class InvalidFormat(string message, Exception? cause = null) : MapDescriptorException(message, cause);
    public sealed class InvalidTerrainData(string message, Exception? cause = null) : MapDescriptorException(message, cause);
    public sealed class InvalidPathfinding(string message, Exception? cause = null) : MapDescriptorException(message, cause);
    public sealed class InvalidCoverPoints(string message, Exception? cause = null) : MapDescriptorException(message, cause);
}
