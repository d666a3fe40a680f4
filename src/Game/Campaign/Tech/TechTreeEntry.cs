namespace Game;

/// <summary>One technology that can be bought: its texts, its position in the technology tree, and its price.</summary>
[SharedRecord]
public sealed class TechTreeEntry
{
    public string name = "", description = "";
    public string nameCn = "", descriptionCn = "";
    public Sprite? icon;
    /// <summary>The position on the tree's screen, measured from the top left corner, with y pointing down.</summary>
    public Vector2 position;
    /// <summary>The technologies that have to be bought first, as indices into the same tree.</summary>
    public List<int> parents = [];
    /// <summary>Whether the technology can be bought without its parents.</summary>
    public bool alwaysAvailable;
    public int price = 10;
    public List<ResourceAmount> additionalCosts = [];
    public string techId = "";
    [State] public TechTree techTree = null!;

    /// <summary>The price in each <see cref="ResourceType"/>. An additional cost in the main price's resource replaces that price.</summary>
    public int[] GetResourceTransactionAmount()
    {
        var amounts = new int[ConquestTeamResources.RESOURCES_MAX_COUNT];
        amounts[(int)techTree.defaultPriceResource] = price;
        foreach (var cost in additionalCosts)
            amounts[(int)cost.type] = cost.amount;
        return amounts;
    }
}
