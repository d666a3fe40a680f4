namespace Engine;

/// <summary>
/// Authors of maps and packs may use the component, and their page describes it under this heading. A type that keeps its newest component
/// in a static field must clear that field when the component is destroyed. On a record, the attribute makes the page list its fields.
/// </summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class ForAuthorsAttribute(string group = "") : Attribute
{
    public string Group => group;
}
