namespace Game;

/// <summary>What this static property or method without parameters answers is a field of the state that the Director prints and checks.</summary>
[AttributeUsage(AttributeTargets.Property | AttributeTargets.Method)]
public sealed class ReportedAttribute(string field) : Attribute
{
    public string Field { get; } = field;
}
