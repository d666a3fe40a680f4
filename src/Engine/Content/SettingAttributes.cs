namespace Engine;

/// <summary>
/// Marks a type of records, or a single field, whose object is shared by a template and all its copies: a change to it changes them all.
/// Other records are copied with their component.
/// </summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Field | AttributeTargets.Property)]
public sealed class SharedRecordAttribute : Attribute;

/// <summary>Marks a type whose objects come from files of their own or are made by code: templates name the file, copies share the object.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class AssetAttribute : Attribute;

/// <summary>
/// Marks a property that templates can set and copies take over although it has code of its own. Properties that only keep a value need no
/// mark. The property must also work on a component that never comes to life.
/// </summary>
/// <param name="set">
/// Name of the property that copies read instead, for a property that returns a default while nothing is set: otherwise a copy would keep
/// that default as if it had been set.
/// </param>
[AttributeUsage(AttributeTargets.Property)]
public sealed class SettingAttribute(string? set = null) : Attribute
{
    public string? Set { get; } = set;
}

/// <summary>Marks a public field or property that templates cannot set and copies don't take over, since it belongs to the life of one component.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class StateAttribute : Attribute;

/// <summary>Marks a text that names content which is looked up only later: the text remembers the pack in whose file it stands.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class ContentNameAttribute : Attribute;
