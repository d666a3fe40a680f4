namespace Game;

/// <summary>Asks at the start whether the store's app services can be used.</summary>
public sealed class CheckAppServices : Component
{
    public enum Status { Available, Unavailable, UpdateRequired }

    /// <summary>What the services answer. This edition needs none of them.</summary>
    public static Func<Status> Ask { get; set; } = () => Status.Available;

    protected override void OnStarted()
    {
        if (Ask() is not Status.Available and var status)
            Log.Error($"Could not resolve all app services dependencies: {status}");
    }

    [ResetsStatics]
    private static void Reset() => Ask = () => Status.Available;
}
