namespace Game;

/// <summary>
/// Passes the events of a match on to all listeners. Whoever raises an event does not need to know them. Each kind of event is a small record
/// in this folder, and raising one creates no garbage.
/// </summary>
public static class MatchEvents
{
    /// <summary>
    /// For each kind of event that has ever had a listener: a method that removes all its listeners, or only those that were destroyed.
    /// </summary>
    [ProcessWide] private static readonly List<Action<bool>> kinds = [];
    private static bool isTaken;

    /// <summary>
    /// Registers a listener for all events of one kind. If it is a method of a component, it is removed when that component is destroyed.
    /// </summary>
    public static void Listen<T>(Audience audience, Action<T> listener) where T : struct
    {
        var (kept, at) = (Kind<T>.Living(), 0);
        while (at < kept.Count && kept[at].Audience <= audience)
            at++;
        kept.Insert(at, new(audience, listener, listener.Target as EngineObject));
        Kind<T>.listeners = [.. kept];
    }

    /// <summary>
    /// Calls a method that needs the rules and the light of the match. Nobody knows them while a level is being built, so it waits for the
    /// start then.
    /// </summary>
    public static void OnceStarted(Action<MatchStarted> act)
    {
        if (SceneConstructor.IsAtWork)
            Listen(Audience.Rules, act);
        else
            act(default);
    }

    public static void Ignore<T>(Action<T> listener) where T : struct => Kind<T>.listeners = Array.FindAll(Kind<T>.listeners, known => known.Hear != listener);

    /// <summary>Calls all listeners, in the order of <see cref="Audience"/>. If one fails, the others are called all the same.</summary>
    /// <returns>Whether a listener has called <see cref="Take"/>. The caller then skips its usual reaction to the event.</returns>
    public static bool Raise<T>(T happening) where T : struct
    {
        var outer = isTaken;
        isTaken = false;
        foreach (ref readonly var listener in Kind<T>.listeners.AsSpan())
            try
            {
                if (listener.IsThere)
                    listener.Hear(happening);
            }
            catch (Exception failure)
            {
                Log.Failure($"{listener.Hear.Method.DeclaringType?.Name}, hearing {typeof(T).Name}", failure);
            }
        (var taken, isTaken) = (isTaken, outer);
        return taken;
    }

    /// <summary>
    /// Called by a listener, during an event, to say that it handles the event itself. Whoever raised the event then skips the usual
    /// reaction, if there is one.
    /// </summary>
    public static void Take() => isTaken = true;

    /// <summary>Removes listeners that were destroyed: they are not called any more, but would keep their whole scene in memory.</summary>
    internal static void ForgetDestroyed() => kinds.ForEach(static drop => drop(false));

    [ResetsStatics]
    private static void Reset()
    {
        kinds.ForEach(static drop => drop(true));
        isTaken = false;
    }

    private readonly record struct Listener<T>(Audience Audience, Action<T> Hear, EngineObject? Owner)
    {
        public bool IsThere => ReferenceEquals(Owner, null) || Owner;
    }

    /// <summary>The listeners to one kind of event. The list is replaced, never changed, so that listeners can come and go while it is read.</summary>
    private static class Kind<T> where T : struct
    {
        [ProcessWide] public static Listener<T>[] listeners = [];

        static Kind() => kinds.Add(static all => listeners = all ? [] : [.. Living()]);

        public static List<Listener<T>> Living() => [.. listeners.Where(known => known.IsThere)];
    }
}
