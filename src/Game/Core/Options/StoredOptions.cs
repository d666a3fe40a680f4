namespace Game;

/// <summary>
/// Holds and saves the values of one kind of setting: switches, sliders or lists. A change applies at once, but is lost when the game ends
/// unless it was saved. An invalid stored value is replaced by the setting's default.
/// </summary>
public sealed class StoredOptions<TId, T>(Func<TId, string> key, Func<string, T, T> read, Action<string, T> write, Dictionary<TId, T> defaults, Func<TId, T, bool> makesSense)
    where TId : struct, Enum
{
    private readonly Dictionary<TId, T> values = [];
    private readonly HashSet<TId> changed = [];

    public T this[TId id]
    {
        get
        {
            if (values.TryGetValue(id, out var value))
                return value;
            value = read(key(id), defaults[id]);
            return values[id] = makesSense(id, value) ? value : defaults[id];
        }
        set
        {
            values[id] = value;
            changed.Add(id);
        }
    }

    /// <summary>Whether a setting was changed since the last save.</summary>
    public bool HasChanged(TId id) => changed.Contains(id);

    public void Save()
    {
        foreach (var id in defaults.Keys)
            write(key(id), this[id]);
        changed.Clear();
    }

    /// <summary>Discards the changes that were not saved.</summary>
    public void Load()
    {
        values.Clear();
        changed.Clear();
    }
}
