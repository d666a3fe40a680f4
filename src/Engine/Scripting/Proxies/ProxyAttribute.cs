namespace Engine;

/// <summary>
/// Publishes a type to scripts under a name. The marked static class declares each member once: those of a value in an extension block
/// of the type (by reference for structs, so that scripts can change their copy), static ones beside it. Of several forms of one name
/// the first that fits is taken, so forms with whole numbers stand before those with any numbers.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ProxyAttribute(string name, bool isHidden = false, bool isMaths = false, bool isCallable = false) : Attribute
{
    public string Name => name;
    /// <summary>Only types below it are published; they have its members.</summary>
    public bool IsHidden => isHidden;
    /// <summary>Takes the results of divisions by nothing too. All others refuse what is no number: one such place stops whatever reckons with it.</summary>
    public bool IsMaths => isMaths;
    /// <summary>Scripts may call the type although there is nothing to make: that gives them the type again.</summary>
    public bool IsCallable => isCallable;
}

/// <summary>What scripts call a member, where C# cannot call it so; also the event that makes an operator, such as "__add".</summary>
[AttributeUsage(AttributeTargets.Method | AttributeTargets.Property)]
public sealed class NameAttribute(string name) : Attribute
{
    public string Name => name;
}

/// <summary>Marks what runs when a script calls the type itself, as in <c>Vector3(1, 2, 3)</c>.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class ConstructorAttribute : Attribute;
