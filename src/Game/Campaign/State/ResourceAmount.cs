/*
 * Pairs a resource type with an amount, such as 20 Research.
 */
namespace Game;

public struct ResourceAmount
{
    public ResourceType type;
    public int amount;
}
