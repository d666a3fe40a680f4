namespace Game;

/// <summary>
/// Carries what happens in a match to those who want to know: whoever makes it happen raises it and knows none of them. Each event is a
/// small record beside this file. Raising one costs no garbage.
/// </summary>
public static class MatchEvents
{
    /// <summary>One for each kind that anybody has ever listened to: drops all its listeners, or those that are gone.</summary>
    [ProcessWide] private static readonly List<Action<bool>> kinds = [];
    private static bool isTaken;

    /// <summary>Hears all events of one kind from now on. A method of a component is forgotten with that component.</summary>
    public static void Listen<T>(Audience audience, Action<T> listener) where T : struct
    {
        var (kept, at) = (Kind<T>.Living(), 0);
        while (at < kept.Count && kept[at].Audience <= audience)
            at++;
        kept.Insert(at, new(audience, listener, listener.Target as EngineObject));
        Kind<T>.listeners = [.. kept];
    }

    public static void Ignore<T>(Action<T> listener) where T : struct => Kind<T>.listeners = Array.FindAll(Kind<T>.listeners, known => known.Hear != listener);

    /// <summary>Tells all who listen, in the order of <see cref="Audience"/>. One who fails does not keep it from the others.</summary>
    /// <returns>True when a listener took it upon himself: then the caller leaves out what would have followed.</returns>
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

    /// <summary>Said by a listener while he hears of something that he will deal with himself. Such events say what it means.</summary>
    public static void Take() => isTaken = true;

    /// <summary>Forgets listeners that are gone: they are not called, but would keep their whole scene in memory.</summary>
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

    /// <summary>Who listens to one kind of event. The list is replaced, never changed: listeners may come and go while it is read.</summary>
    private static class Kind<T> where T : struct
    {
        [ProcessWide] public static Listener<T>[] listeners = [];

        static Kind() => kinds.Add(static all => listeners = all ? [] : [.. Living()]);

        public static List<Listener<T>> Living() => [.. listeners.Where(known => known.IsThere)];
    }
}
