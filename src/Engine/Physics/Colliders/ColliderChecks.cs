namespace Engine;

/// <summary>Logs why a collider is ignored. This is done only once for each collider, since its object may change in every frame.</summary>
internal static class ColliderChecks
{
    private static readonly HashSet<int> told = [];

    /// <summary>
    /// The greatest size of a collider, in metres. A single much larger one would make the physics solver fail, and then no body could move.
    /// </summary>
    private const float largest = 1e6f;

    public static bool HasSize(Collider collider, float size) => size is > 1e-6f and < largest || Refuse(collider, size < largest ? "has no size" : "is larger than any land");

    /// <summary>Whether a collider's position is finite, and small enough that computing with many such positions does not overflow.</summary>
    public static bool IsFinite(Collider collider, Vector3 point) =>
        Vector3.LessThanAll(Vector3.Abs(point), new Vector3(1e30f)) || Refuse(collider, "is at no finite place");

    public static bool Refuse(Collider collider, string reason)
    {
        lock (told)     // bodies are placed on several threads
            if (told.Add(collider.InstanceId))
                Log.Warning($"{collider} {reason} and is left out");
        return false;
    }

    [ResetsStatics]
    private static void Reset() => told.Clear();
}
