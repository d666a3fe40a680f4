namespace Game;

/// <summary>
/// Base of components of which there is only one, found by <see cref="Instance"/>. If a scene brings a second one, its whole object is removed.
/// </summary>
public abstract class SingletonComponent<T> : Component where T : SingletonComponent<T>
{
    private static T? instance;

    public static T? Instance => instance;

    protected override void OnCreated()
    {
        if (instance)
            Object.DestroyNow();
        else
            instance = (T)this;
    }

    protected override void OnDestroyed()
    {
        // A surplus copy must not take the first one's place away.
        if (ReferenceEquals(instance, this))
            instance = null;
    }
}
