namespace Engine;

/// <summary>What authors of templates need to know about a component.</summary>
/// <param name="Group">The heading under which the page for authors lists the component.</param>
/// <param name="Above">Name of a base class whose fields this component has too, if they are listed there instead of here; otherwise empty.</param>
public sealed record ComponentHelp(string Group, string Summary, string Above, FieldHelp[] Fields);

/// <summary>What authors of templates need to know about a field.</summary>
/// <param name="Parts">The fields of a record, if it has so many that each needs an explanation; otherwise null.</param>
public readonly record struct FieldHelp(string Name, Type Type, string Summary, FieldHelp[]? Parts = null);
