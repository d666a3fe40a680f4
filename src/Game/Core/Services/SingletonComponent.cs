namespace Game;

/// <summary>Base of a service that a scene brings and of which there is only one: a second one removes its whole object.</summary>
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
