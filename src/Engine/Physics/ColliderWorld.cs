namespace Engine;

/// <summary>
/// Where all colliders are: scenery in one tree, what moves in another, terrains by themselves. Changes are only noted when they
/// happen and worked in before the next question, so that a thing moved ten times in a frame costs once.
/// </summary>
internal static class ColliderWorld
{
    private static readonly List<Collider> touched = [];
    private static readonly List<Collider> refreshing = [];
    private static readonly Stack<int> freeSlots = new();
    private static int slots;

    public static readonly BoxTree Scenery = new(0);
    public static readonly BoxTree Movers = new(0.15f);
    public static readonly List<TerrainCollider> Terrains = [];
    public static SolidShape[] Shapes = new SolidShape[256];
    public static Collider[] Colliders = new Collider[256];

    /// <summary>Rises when a collider may have come under another body.</summary>
    public static int BodyVersion { get; private set; }

    public static void List(Collider collider)
    {
        if (collider.Listed)
            return;
        collider.Listed = true;
        touched.Add(collider);
    }

    public static void BodiesChanged() => BodyVersion++;

    /// <summary>Must run on the main thread before others may ask questions.</summary>
    public static void Refresh()
    {
        if (touched.Count > 0)
            RefreshTouched();
    }

    private static void RefreshTouched()
    {
        refreshing.AddRange(touched);
        touched.Clear();
        foreach (var collider in refreshing)
        {
            collider.Listed = false;
            Update(collider);
        }
        refreshing.Clear();
        Scenery.Tidy();
        Movers.Tidy();
    }

    private static void Update(Collider collider)
    {
        if (!collider.IsActiveAndEnabled)
        {
            Remove(collider);
            return;
        }
        if (collider.Slot < 0)
            TakeSlot(collider);
        ref var shape = ref Shapes[collider.Slot];
        shape.Layer = 1 << collider.Object.Layer;
        shape.IsTrigger = collider.IsTrigger;
        if (!collider.Place(ref shape))
        {
            Remove(collider);
            return;
        }
        if (collider is TerrainCollider terrain)
        {
            if (!Terrains.Contains(terrain))
                Terrains.Add(terrain);
            return;
        }
        var bounds = collider.CurrentBounds;
        var tree = collider.Body is null ? Scenery : Movers;
        if (collider.Tree == tree)
        {
            tree.Move(collider.Leaf, bounds, shape.Layer);
            return;
        }
        collider.Tree?.Remove(collider.Leaf);
        collider.Tree = tree;
        collider.Leaf = tree.Add(collider.Slot, bounds, shape.Layer);
    }

    private static void TakeSlot(Collider collider)
    {
        if (!freeSlots.TryPop(out var slot))
        {
            slot = slots++;
            if (slot == Shapes.Length)
            {
                Array.Resize(ref Shapes, slot * 2);
                Array.Resize(ref Colliders, slot * 2);
            }
        }
        Colliders[slot] = collider;
        Shapes[slot] = default;
        collider.Slot = slot;
    }

    private static void Remove(Collider collider)
    {
        if (collider.Slot < 0)
            return;
        collider.Tree?.Remove(collider.Leaf);
        collider.Tree = null;
        if (collider is TerrainCollider terrain)
            Terrains.Remove(terrain);
        Colliders[collider.Slot] = null!;
        freeSlots.Push(collider.Slot);
        collider.Slot = -1;
    }

    // After the scenes have been unloaded, which still switches colliders off.
    [ResetsStatics(1)]
    private static void Reset()
    {
        Refresh();
        touched.Clear();
        Scenery.Clear();
        Movers.Clear();
        Terrains.Clear();
        Array.Clear(Colliders);
        freeSlots.Clear();
        slots = 0;
        BodyVersion = 0;
    }
}
