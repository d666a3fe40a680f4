namespace Game;

/// <summary>Checks at the start whether the store's app services are available.</summary>
public sealed class CheckAppServices : Component
{
    public enum Status { Available, Unavailable, UpdateRequired }

    /// <summary>Asks the store's app services for their status. This edition does not need them, so the answer is always "available".</summary>
    public static Func<Status> Ask { get; set; } = () => Status.Available;

    protected override void OnStarted()
    {
        if (Ask() is not Status.Available and var status)
            Log.Error($"Could not resolve all app services dependencies: {status}");
    }

    [ResetsStatics]
    private static void Reset() => Ask = () => Status.Available;
}
