namespace Engine;

/// <summary>What authors of templates need to know of a component.</summary>
/// <param name="Group">The heading under which it stands.</param>
/// <param name="Above">A component with many fields of its own, all of which this one has too.</param>
public sealed record ComponentHelp(string Group, string Summary, string Above, FieldHelp[] Fields);

/// <param name="Parts">The fields of a record with many of them, each of which needs words of its own.</param>
public readonly record struct FieldHelp(string Name, Type Type, string Summary, FieldHelp[]? Parts = null);
