namespace Engine;

/// <summary>Asks for a way from <see cref="PathRequest.Start"/> to some place away from <see cref="PathRequest.End"/>.</summary>
public sealed class FleeRequest : PathRequest
{
    private float bestWorth;
    private bool isBestFar;

    /// <summary>The least length of the way, in millimetres.</summary>
    public uint SearchLength { get; set; } = 10000;
    /// <summary>The way may be so much longer; the larger, the more do those who flee together scatter.</summary>
    public uint Spread { get; set; } = 4000;
    /// <summary>How much the direction away from the danger counts against chance.</summary>
    public float AimStrength { get; set; } = 1;
    /// <summary>Accepts a shorter way where the ground ends before.</summary>
    public bool AllowPartial { get; set; }

    internal uint Reach => SearchLength + Spread;
    internal int Best { get; private set; }

    internal void Begin() => (Best, isBestFar) = (-1, false);

    /// <summary>Looks at a place that can be reached at this cost.</summary>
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
