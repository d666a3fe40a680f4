namespace Engine;

/// <summary>
/// Marks a component that authors of maps and packs may use: the reference page for authors describes it, below the heading that is given
/// here. On a record, the attribute makes that page list its fields. A component that is kept in a static field of its type must clear that
/// field when it is destroyed.
/// </summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class ForAuthorsAttribute(string group = "") : Attribute
{
    public string Group => group;
}
