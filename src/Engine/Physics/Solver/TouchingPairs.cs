using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Remembers which colliders touch from one physics step to the next, to find out which contacts are new and which have ended.</summary>
internal sealed class TouchingPairs
{
    private readonly Dictionary<(int, int), Pair> pairs = [];
    private readonly List<(int, int)> over = [];
    private int step;

    private struct Pair
    {
        public Collider First, Second;
        public int LastStep;
    }

    public void BeginStep() => step++;

    /// <summary>Records that two colliders touch. Returns true if they did not in the previous step.</summary>
    public bool Add(Collider first, Collider second)
    {
        ref var pair = ref CollectionsMarshal.GetValueRefOrAddDefault(pairs, (first.InstanceId, second.InstanceId), out var isKnown);
        pair = new Pair { First = first, Second = second, LastStep = step };
        return !isKnown;
    }

    /// <summary>Moves all pairs that no longer touch into the list. Sleeping bodies still count as touching.</summary>
    public void TakeEnded(List<(Collider First, Collider Second)> ended)
    {
        foreach (var (key, pair) in pairs)
            if (pair.LastStep != step && !(Rests(pair.First) && Rests(pair.Second)))
                over.Add(key);
        foreach (var key in over)
        {
            pairs.Remove(key, out var pair);
            ended.Add((pair.First, pair.Second));
        }
        over.Clear();
    }

    public void Clear() => pairs.Clear();

    private static bool Rests(Collider collider) => collider.IsActiveAndEnabled && (collider.Carrier == null || !collider.Carrier.IsAwake);
}
