namespace Engine;

/// <summary>
/// Marks a type of records, or a single field, whose object is shared by a template and all its copies: changing it changes them all. Other records
/// are copied together with their component.
/// </summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Field | AttributeTargets.Property)]
public sealed class SharedRecordAttribute : Attribute;

/// <summary>
/// Marks a type whose objects are loaded from files of their own or made by code. Templates refer to them by file name, and copies share them.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class AssetAttribute : Attribute;

/// <summary>
/// Marks a property that can be set in templates and is copied with its component, although it has code of its own. Plain properties need no mark.
/// The property must also work on a component that never becomes active.
/// </summary>
/// <param name="set">
/// The property that copies read instead of this one. Needed if this one returns a default while nothing is set: copies would otherwise store that
/// default as if it had been set.
/// </param>
[AttributeUsage(AttributeTargets.Property)]
public sealed class SettingAttribute(string? set = null) : Attribute
{
    public string? Set { get; } = set;
}

/// <summary>
/// Marks a public field or property as state that changes while the game runs. Templates cannot set it, and copies of a component don't take it
/// over.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class StateAttribute : Attribute;

/// <summary>
/// Marks a text that names content which is looked up later. The text remembers which pack it comes from, so that the right content is found.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class ContentNameAttribute : Attribute;
