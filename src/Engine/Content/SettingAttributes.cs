namespace Engine;

/// <summary>
/// One object serves the template and all its copies: what is written into it changes them all. Marks a type of records or a single
/// field; other records are copied with their component.
/// </summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Field | AttributeTargets.Property)]
public sealed class SharedRecordAttribute : Attribute;

/// <summary>Marks a type whose objects come from files of their own or are made by code: templates name the file, copies share the object.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class AssetAttribute : Attribute;

/// <summary>
/// Lets templates set a computed property and copies carry it. Properties that only keep a value need no mark. The property has to
/// answer on a component that was never created.
/// </summary>
/// <param name="set">The property that tells what was set, where this one also answers when nothing was: copies carry that.</param>
[AttributeUsage(AttributeTargets.Property)]
public sealed class SettingAttribute(string? set = null) : Attribute
{
    public string? Set { get; } = set;
}

/// <summary>Keeps a public field or property out of templates and copies: it belongs to the life of one component.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class StateAttribute : Attribute;

/// <summary>Marks a text that names content which is only looked up later: it remembers the pack in whose file it stands.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class ContentNameAttribute : Attribute;
