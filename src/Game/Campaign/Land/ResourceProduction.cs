namespace Game;

/// <summary>An amount of one resource that a place on the campaign map produces each turn.</summary>
public sealed class ResourceProduction
{
    public ResourceType type;
    public int amount = 1;
}
