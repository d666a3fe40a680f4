namespace Engine;

/// <summary>What authors of templates need to know of a component.</summary>
/// <param name="Group">The folder of its class.</param>
/// <param name="Above">A component with many fields of its own, all of which this one has too.</param>
public sealed record ComponentHelp(string Group, string Summary, string Above, FieldHelp[] Fields);

public readonly record struct FieldHelp(string Name, Type Type, string Summary);
