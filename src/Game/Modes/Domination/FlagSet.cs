namespace Game;

/// <summary>
/// The points that are contested in one round of Domination: three, or fewer if the level has no more. Their order does not matter.
/// </summary>
public sealed class FlagSet(params CapturePoint[] flags) : IEquatable<FlagSet>
{
    private const float ALL_NEIGHBORS_SET_SCORE = 1, NOT_ALL_NEIGHBORS_SET_SCORE = 0, ALL_NEUTRAL_SCORE = 10;
    private const float FAVOR = 1.5f, NEIGHBOR_WEIGHT = 0.2f, CHANCE = 0.5f;

    public readonly CapturePoint[] flags = flags;
    /// <summary>The part of the score that never changes: higher if all points of the set are neighbours of each other.</summary>
    public readonly float baseScore = Enumerable.Range(0, flags.Length).All(i => flags[i].IsNeighborTo(flags[(i + 1) % flags.Length]))
        ? ALL_NEIGHBORS_SET_SCORE : NOT_ALL_NEIGHBORS_SET_SCORE;

    public bool Contains(SpawnPoint? flag) => Array.IndexOf(flags, flag) >= 0;

    public int OwnedBy(int team)
    {
        var count = 0;
        foreach (var flag in flags)
            if (flag.owner == team)
                count++;
        return count;
    }

    /// <summary>How well the set suits the next round: points that nobody holds, that are fought over, or that give the favoured side a lead.</summary>
    /// <param name="favorTeam">The team that the next round should favour; −1 for none.</param>
    public float GetScore(int favorTeam)
    {
        var balance = favorTeam switch { 0 => -FAVOR, 1 => FAVOR, _ => 0 };
        var (score, allNeutral) = (baseScore, true);
        foreach (var flag in flags)
        {
            if (!flag.IsActiveAndEnabled)
                return float.MinValue;
            balance += Weight(flag);
            allNeutral &= flag.owner is not (0 or 1);
            foreach (var neighbor in flag.allNeighbors)
                balance += NEIGHBOR_WEIGHT * Weight(neighbor);
            if (!flag.IsSafe())
                score++;
        }
        return score + (allNeutral ? ALL_NEUTRAL_SCORE : 0) - MathF.Abs(balance) + Dice.Game.Range(0, CHANCE);

        static int Weight(SpawnPoint point) => point.owner switch { 0 => 1, 1 => -1, _ => 0 };
    }

    public bool Equals(FlagSet? other) => other is not null && Array.TrueForAll(other.flags, Contains);
    public override bool Equals(object? other) => Equals(other as FlagSet);
    public override int GetHashCode() => flags.Aggregate(0, static (hash, flag) => hash ^ flag.GetHashCode());

    /// <summary>
    /// All sets that a level offers: each point with any two of its neighbours; if no point has two, any three points; with fewer than three, all
    /// of them.
    /// </summary>
    public static List<FlagSet> FindAll(IEnumerable<SpawnPoint> points)
    {
        var flags = points.OfType<CapturePoint>().Where(point => !point.isGhostSpawn).ToArray();
        if (flags.Length is 1 or 2)
            return [new(flags)];
        var found = Combine((a, b) => b.IsNeighborTo(a));
        return found.Count > 0 ? found : Combine((_, _) => true);

        List<FlagSet> Combine(Func<CapturePoint, CapturePoint, bool> belongs)
        {
            var sets = new HashSet<FlagSet>();
            foreach (var a in flags)
                foreach (var b in flags)
                    foreach (var c in flags)
                        if (a != b && a != c && b != c && belongs(a, b) && belongs(a, c))
                            sets.Add(new FlagSet(a, b, c));
            return [.. sets];
        }
    }
}
