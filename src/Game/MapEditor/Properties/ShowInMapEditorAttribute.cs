namespace Game;

/// <summary>Shows a field or property in the map editor, as a setting that the author of a map can change.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class ShowInMapEditorAttribute(int order = 0) : Attribute
{
    /// <summary>The setting's position in the list: lower numbers come first.</summary>
    public int order { get; } = order;
    /// <summary>The name that is shown instead of the member's own.</summary>
    public string name { get; set; } = "";

    public override bool Equals(object? obj) => obj is ShowInMapEditorAttribute other && (other.order, other.name) == (order, name);
    public override int GetHashCode() => HashCode.Combine(order, name);
}
