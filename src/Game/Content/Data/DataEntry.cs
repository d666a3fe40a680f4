namespace Game;

/// <summary>A value with the name by which a script asks for it.</summary>
public abstract class DataEntry<T>
{
    public string id = "";
    public T value = default!;

    /// <summary>Big and small letters are the same.</summary>
    public bool Matches(string wanted) => string.Equals(id, wanted, StringComparison.OrdinalIgnoreCase);
}
