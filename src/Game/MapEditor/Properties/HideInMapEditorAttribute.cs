namespace Game;

/// <summary>Marks a setting that is kept in the map but not shown to its author.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class HideInMapEditorAttribute : Attribute;
