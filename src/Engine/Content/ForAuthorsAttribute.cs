namespace Engine;

/// <summary>
/// Authors of maps and packs may use the component, and their page describes it under this heading. Where such a type keeps the last one made
/// in a static field, it lets go of it when that one ends. On a record it has the page list what the record holds.
/// </summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class ForAuthorsAttribute(string group = "") : Attribute
{
    public string Group => group;
}
