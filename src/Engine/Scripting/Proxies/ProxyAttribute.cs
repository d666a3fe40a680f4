namespace Engine;

/// <summary>
/// Makes a type available to scripts under a name. The marked static class declares each member once: instance members in an extension block for
/// the type (by reference for structs, so that scripts can change their copy), static ones beside it. Of several overloads, the first that fits the
/// arguments is called, so those with integers must stand before those with floating-point numbers.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ProxyAttribute(string name, bool isHidden = false, bool isMaths = false, bool isCallable = false) : Attribute
{
    public string Name => name;
    /// <summary>Whether only derived types are available to scripts, with the members of this one, but not the type itself.</summary>
    public bool IsHidden => isHidden;
    /// <summary>
    /// Whether the type accepts infinite numbers and NaN. All others refuse them, since a single such position would break everything that is
    /// computed from it.
    /// </summary>
    public bool IsMaths => isMaths;
    /// <summary>Whether scripts may call the type like a function although it has no constructor. The call returns the type itself.</summary>
    public bool IsCallable => isCallable;
}

/// <summary>Gives a member a different name in scripts than in C#. For operators, this is Lua's name for them, such as "__add".</summary>
[AttributeUsage(AttributeTargets.Method | AttributeTargets.Property)]
public sealed class NameAttribute(string name) : Attribute
{
    public string Name => name;
}

/// <summary>Marks the method that runs when a script calls the type itself, as in <c>Vector3(1, 2, 3)</c>.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class ConstructorAttribute : Attribute;
