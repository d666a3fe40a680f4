namespace Game;

/// <summary>Base of a service that creates itself when it is first needed, and outlives scene changes.</summary>
public abstract class SingletonBehavior<T> : Component where T : SingletonBehavior<T>, new()
{
    private static T? instance;

    public static T Instance => GetInstance();

    public static T GetInstance()
    {
        // The new service enters itself here while it is created.
        if (!instance)
            instance = new SceneObject(typeof(T).Name).Add<T>();
        return instance;
    }

    protected override void OnCreated()
    {
        if (!instance)
            instance = (T)this;
        Scenes.Keep(Object);
    }
}
