namespace Game;

/// <summary>What a place yields each turn.</summary>
public sealed class ResourceProduction
{
    public ResourceType type;
    public int amount = 1;
}
