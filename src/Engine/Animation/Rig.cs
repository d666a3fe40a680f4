namespace Engine;

/// <summary>The skeleton of a model: the nodes that clips can move, each as it is at rest. All bodies with the same model share it.</summary>
public sealed class Rig
{
    private readonly Dictionary<string, int> byName = [];

    public Rig(Model model)
    {
        // Coarser levels of detail, colliders and skinned meshes don't move by themselves.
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
    /// <summary>For each node the number of its parent, −1 for roots; parents stand before their children.</summary>
    public int[] Parents { get; }
    public Vector3[] Places { get; }
    public Quaternion[] Turns { get; }
    public int Count => Names.Length;
    public bool IsHuman => Human[(int)HumanBone.Hips] >= 0 && Human[(int)HumanBone.Head] >= 0;

    /// <summary>For each <see cref="HumanBone"/> the number of its node, −1 if the body has none.</summary>
    internal int[] Human { get; }

    public int Find(string name) => byName.GetValueOrDefault(name, -1);

    /// <summary>Rotation of a node in the model at rest.</summary>
    internal Quaternion RestOf(int node) => node < 0 ? Quaternion.Identity : RestOf(Parents[node]) * Turns[node];

    internal int this[HumanBone bone] => Human[(int)bone];

    /// <summary>
    /// Gives 1 to each node that is one of the named ones or below one of them in the skeleton, and 0 to all others. Without names, all nodes get 1.
    /// </summary>
    internal float[] Mask(string[] roots)
    {
        var mask = new float[Count];
        for (var i = 0; i < Count; i++)
            mask[i] = roots.Length == 0 || Array.IndexOf(roots, Names[i]) >= 0 || Parents[i] >= 0 && mask[Parents[i]] > 0 ? 1 : 0;
        return mask;
    }
}
