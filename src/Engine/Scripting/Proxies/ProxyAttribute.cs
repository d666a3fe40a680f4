namespace Engine;

/// <summary>
/// Publishes a type to scripts under a name. The marked static class declares each member once: members of an object in an extension block
/// for the type (by reference for structs, so that scripts can change their copy), static ones beside it. If a function has several forms,
/// the first that fits is called, so forms with whole numbers must stand before those with any numbers.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ProxyAttribute(string name, bool isHidden = false, bool isMaths = false, bool isCallable = false) : Attribute
{
    public string Name => name;
    /// <summary>Whether the type itself stays hidden, and only types that inherit from it are published, with its members.</summary>
    public bool IsHidden => isHidden;
    /// <summary>
    /// Whether the type accepts infinite numbers and NaN. All others refuse them, since a single such place would break everything that
    /// calculates with it.
    /// </summary>
    public bool IsMaths => isMaths;
    /// <summary>Whether scripts may call the type although it makes no object: they get the type itself back.</summary>
    public bool IsCallable => isCallable;
}

/// <summary>Gives a member another name in scripts than in C#. For operators, this is the name that Lua has for them, such as "__add".</summary>
[AttributeUsage(AttributeTargets.Method | AttributeTargets.Property)]
public sealed class NameAttribute(string name) : Attribute
{
    public string Name => name;
}

/// <summary>Marks the method that runs when a script calls the type itself, as in <c>Vector3(1, 2, 3)</c>.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class ConstructorAttribute : Attribute;
