namespace Game;

/// <summary>A named value that scripts look up by its name.</summary>
public abstract class DataEntry<T>
{
    public string id = "";
    public T value = default!;

    /// <summary>Whether the entry has the wanted name. Upper and lower case do not matter.</summary>
    public bool Matches(string wanted) => string.Equals(id, wanted, StringComparison.OrdinalIgnoreCase);
}
