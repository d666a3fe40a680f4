namespace Game;

/// <summary>Marks a static property, or a method without parameters, whose value is a field of the state that the Director prints and checks.</summary>
[AttributeUsage(AttributeTargets.Property | AttributeTargets.Method)]
public sealed class ReportedAttribute(string field) : Attribute
{
    public string Field { get; } = field;
}
