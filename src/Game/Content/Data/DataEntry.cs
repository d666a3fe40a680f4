namespace Game;

/// <summary>A value with the name by which a script asks for it.</summary>
public abstract class DataEntry<T>
{
    public string id = "";
    public T value = default!;

    /// <summary>Whether this is the wanted entry. Upper and lower case count as the same.</summary>
    public bool Matches(string wanted) => string.Equals(id, wanted, StringComparison.OrdinalIgnoreCase);
}
