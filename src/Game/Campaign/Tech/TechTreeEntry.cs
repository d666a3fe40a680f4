namespace Game;

/// <summary>One technology that can be bought, where it stands in its tree and what it costs.</summary>
[SharedRecord]
public sealed class TechTreeEntry
{
    public string name = "", description = "";
    public string nameCn = "", descriptionCn = "";
    public Sprite? icon;
    /// <summary>Where the technology stands in its tree: from the top left, y downwards.</summary>
    public Vector2 position;
    /// <summary>Technologies that have to be bought first, by their numbers in the same tree.</summary>
    public List<int> parents = [];
    /// <summary>Whether the technology can be bought without its parents.</summary>
    public bool alwaysAvailable;
    public int price = 10;
    public List<ResourceAmount> additionalCosts = [];
    public string techId = "";
    [State] public TechTree techTree = null!;

    /// <summary>The price by <see cref="ResourceType"/>. An additional cost takes the place of a price in the same resource.</summary>
    public int[] GetResourceTransactionAmount()
    {
        var amounts = new int[ConquestTeamResources.RESOURCES_MAX_COUNT];
        amounts[(int)techTree.defaultPriceResource] = price;
        foreach (var cost in additionalCosts)
            amounts[(int)cost.type] = cost.amount;
        return amounts;
    }
}
