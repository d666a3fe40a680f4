namespace Engine;

/// <summary>The tree of nodes that clips move, as it is at rest; shared by all bodies of a kind.</summary>
public sealed class Rig
{
    private readonly Dictionary<string, int> byName = [];

    public Rig(Model model)
    {
        // Coarser forms, colliders and skinned meshes have no movement of their own.
        var used = model.Nodes.Select((node, i) => (node, i))
            .Where(entry => entry.node is { Detail: 0, Collider: ColliderShape.None, IsSkinned: false }).ToArray();
        Names = [.. used.Select(entry => entry.node.Name)];
        Parents = [.. used.Select(entry => Array.FindIndex(used, other => other.i == entry.node.Parent))];
        Places = [.. used.Select(entry => entry.node.Position)];
        Turns = [.. used.Select(entry => entry.node.Rotation)];
        for (var i = Names.Length - 1; i >= 0; i--)
            byName[Names[i]] = i;
        Human = [.. Enum.GetNames<HumanBone>().Select(Find)];
    }

    public string[] Names { get; }
    /// <summary>−1 for roots; a parent stands before its children.</summary>
    public int[] Parents { get; }
    public Vector3[] Places { get; }
    public Quaternion[] Turns { get; }
    public int Count => Names.Length;
    public bool IsHuman => Human[(int)HumanBone.Hips] >= 0 && Human[(int)HumanBone.Head] >= 0;

    /// <summary>Nodes by <see cref="HumanBone"/>, −1 where the body has none.</summary>
    internal int[] Human { get; }

    public int Find(string name) => byName.GetValueOrDefault(name, -1);

    /// <summary>Turn of a node in the model at rest.</summary>
    internal Quaternion RestOf(int node) => node < 0 ? Quaternion.Identity : RestOf(Parents[node]) * Turns[node];

    internal int this[HumanBone bone] => Human[(int)bone];

    /// <summary>1 for the named nodes and all below them, 0 elsewhere.</summary>
    internal float[] Mask(string[] roots)
    {
        var mask = new float[Count];
        for (var i = 0; i < Count; i++)
            mask[i] = roots.Length == 0 || Array.IndexOf(roots, Names[i]) >= 0 || Parents[i] >= 0 && mask[Parents[i]] > 0 ? 1 : 0;
        return mask;
    }
}
