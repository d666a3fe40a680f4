namespace Engine;

/// <summary>Asks for a path from <see cref="PathRequest.Start"/> to some place away from <see cref="PathRequest.End"/>.</summary>
public sealed class FleeRequest : PathRequest
{
    private float bestWorth;
    private bool isBestFar;

    /// <summary>The least length of the path, in millimetres.</summary>
    public uint SearchLength { get; set; } = 10000;
    /// <summary>
    /// By how many millimetres the path may be longer than <see cref="SearchLength"/>. With a larger value, people who flee together
    /// scatter more.
    /// </summary>
    public uint Spread { get; set; } = 4000;
    /// <summary>How much the distance from the danger counts in the choice of a place, compared with chance.</summary>
    public float AimStrength { get; set; } = 1;
    /// <summary>Whether a shorter path is accepted if no place is far enough away.</summary>
    public bool AllowPartial { get; set; }

    internal uint Reach => SearchLength + Spread;
    internal int Best { get; private set; }

    internal void Begin() => (Best, isBestFar) = (-1, false);

    /// <summary>
    /// Remembers a node if it is the best one to flee to so far. Called for each node that can be reached, with the cost of the way to it.
    /// </summary>
    internal void Consider(NavNode node, int slot, uint cost)
    {
        var isFar = cost >= SearchLength;
        if (cost > Reach || !isFar && (isBestFar || !AllowPartial))
            return;
        var worth = Vector3.Distance(node.Position, End) * AimStrength;
        if (isFar)
            worth += Dice.Game.Value * Spread / 1000;
        if (Best >= 0 && isFar == isBestFar && worth <= bestWorth)
            return;
        (Best, bestWorth, isBestFar) = (slot, worth, isFar);
    }
}
