namespace Game;

/// <summary>Finds the trees of a level. Only their trunks can be hit: eyes, shots and cameras go through the leaves.</summary>
public static class Trees
{
    private const float HIGH = 3, THICKNESS = 1.2f;
    private const int WOOD = 3, MOST_THINGS = 128;

    private static readonly Collider[] between = new Collider[MOST_THINGS];

    /// <summary>The tree to which a collider belongs; null for low things and for those that cannot be torn loose.</summary>
    public static SceneObject? Of(Collider part) => part.Bounds.Size.Y > HIGH && part.GetInParents<LooseThing>() is { IsAlive: true } thing ? thing.Object : null;

    /// <summary>Whether a wood hides one place from the other. Fewer than three trees never do.</summary>
    public static bool Hide(Vector3 from, Vector3 to)
    {
        var trees = 0;
        var things = between.AsSpan(0, Physics.OverlapCapsule(from, to, THICKNESS, between, Masks.Level));
        foreach (var thing in things)
            if (Of(thing) is { IsAlive: true })
                trees++;
        things.Clear();     // old references would keep a level in memory after its end
        return trees >= WOOD;
    }
}
