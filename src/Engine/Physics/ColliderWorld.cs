namespace Engine;

/// <summary>
/// Where all colliders are: scenery in one tree, bodies with all their parts in another, terrains by themselves. Changes are only marked
/// when they happen and worked in before the next question, so that a thing moved ten times in a frame costs once. Marks are single
/// bytes: several threads may pose soldiers at once, and the order of the work never depends on them.
/// </summary>
internal static class ColliderWorld
{
    private const byte bySolver = 1, byOthers = 2;
    private static readonly Stack<int> freeSlots = new();
    private static int slots;
    private static byte[] changed = new byte[256];
    private static bool anyChanged;
    private static readonly List<Rigidbody> changedBodies = [];
    private static readonly Stack<int> freeBodies = new();
    private static int bodies;

    /// <summary>Items are numbers of colliders.</summary>
    public static readonly BoxTree Scenery = new(0);
    /// <summary>Items are complements of the numbers of bodies, and so below 0.</summary>
    public static readonly BoxTree Movers = new(0.2f);
    public static Rigidbody[] Bodies = new Rigidbody[64];
    public static readonly List<TerrainCollider> Terrains = [];
    public static readonly List<Collider> Triggers = [];
    public static SolidShape[] Shapes = new SolidShape[256];
    public static Collider[] Colliders = new Collider[256];

    /// <summary>Rises when a collider may have come under another body.</summary>
    public static int BodyVersion { get; private set; }

    public static void BodiesChanged() => BodyVersion++;

    /// <summary>From the first switching on to the end, a collider has a number of its own.</summary>
    public static void Enter(Collider collider)
    {
        if (collider.Slot < 0)
            TakeSlot(collider);
        Mark(collider.Slot);
    }

    public static void Mark(int slot)
    {
        if (slot < 0)
            return;
        changed[slot] |= Simulation.IsWritingBack ? bySolver : byOthers;
        anyChanged = true;
    }

    /// <summary>Must run on the main thread before others may ask questions.</summary>
    public static void Refresh()
    {
        if (anyChanged)
            RefreshChanged();
    }

    private static void RefreshChanged()
    {
        anyChanged = false;
        for (var slot = 0; ; slot++)
        {
            var next = changed.AsSpan(slot, slots - slot).IndexOfAnyExcept((byte)0);
            if (next < 0)
                break;
            slot += next;
            var marks = changed[slot];
            changed[slot] = 0;
            Update(Colliders[slot], (marks & byOthers) != 0);
        }
        foreach (var body in changedBodies)
            Fit(body);
        changedBodies.Clear();
        Scenery.Tidy();
        Movers.Tidy();
    }

    private static void Update(Collider collider, bool byOthers)
    {
        if (!collider.IsActiveAndEnabled)
        {
            TakeOut(collider);
            Colliders[collider.Slot] = null!;
            freeSlots.Push(collider.Slot);
            collider.Slot = -1;
            return;
        }
        ref var shape = ref Shapes[collider.Slot];
        var (layer, isTrigger) = (shape.Layer, shape.IsTrigger);
        shape.Layer = 1 << collider.Object.Layer;
        shape.IsTrigger = collider.IsTrigger;
        if (!collider.Place(ref shape))
        {
            TakeOut(collider);
            return;
        }
        if (!collider.IsPlaced || isTrigger != shape.IsTrigger)
            ListTrigger(collider, shape.IsTrigger);
        collider.IsPlaced = true;
        if (collider is TerrainCollider terrain)
        {
            if (!Terrains.Contains(terrain))
                Terrains.Add(terrain);
            return;
        }
        var body = collider.Body;
        if (body == null)
        {
            LeaveBody(collider);
            var bounds = collider.CurrentBounds;
            Simulation.Disturb(bounds);
            if (collider.Leaf >= 0)
            {
                Simulation.Disturb(Scenery.BoundsOf(collider.Leaf));
                Scenery.Move(collider.Leaf, bounds, shape.Layer);
            }
            else
            {
                collider.Leaf = Scenery.Add(collider.Slot, bounds, shape.Layer);
            }
            return;
        }
        if (!ReferenceEquals(collider.Carrier, body))
        {
            TakeOut(collider);
            collider.IsPlaced = true;
            collider.Carrier = body;
            body.Parts.Add(collider);
            body.PartsChanged = true;
        }
        body.PartsChanged |= layer != shape.Layer || isTrigger != shape.IsTrigger;
        body.PartsMoved |= byOthers;
        MarkBody(body);
    }

    private static void MarkBody(Rigidbody body)
    {
        if (body.IsListed)
            return;
        body.IsListed = true;
        changedBodies.Add(body);
    }

    /// <summary>Puts the box of a body around all its parts.</summary>
    private static void Fit(Rigidbody body)
    {
        body.IsListed = false;
        var (bounds, layers) = (Bounds.Empty, 0);
        foreach (var part in body.Parts)
        {
            bounds = bounds.With(part.CurrentBounds);
            layers |= Shapes[part.Slot].Layer;
        }
        if (body.Parts.Count == 0)
        {
            if (body.Slot < 0)
                return;
            Movers.Remove(body.Leaf);
            Bodies[body.Slot] = null!;
            freeBodies.Push(body.Slot);
            body.Slot = -1;
        }
        else if (body.Slot >= 0)
        {
            Movers.Move(body.Leaf, bounds, layers);
        }
        else
        {
            body.Slot = freeBodies.TryPop(out var free) ? free : bodies++;
            if (body.Slot == Bodies.Length)
                Array.Resize(ref Bodies, Bodies.Length * 2);
            Bodies[body.Slot] = body;
            body.Leaf = Movers.Add(~body.Slot, bounds, layers);
        }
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
                Array.Resize(ref changed, slot * 2);
            }
        }
        Colliders[slot] = collider;
        Shapes[slot] = default;
        collider.Slot = slot;
    }

    private static void TakeOut(Collider collider)
    {
        if (!collider.IsPlaced)
            return;
        collider.IsPlaced = false;
        ListTrigger(collider, false);
        if (collider.Leaf >= 0)
        {
            Simulation.Disturb(Scenery.BoundsOf(collider.Leaf));
            Scenery.Remove(collider.Leaf);
        }
        collider.Leaf = -1;
        LeaveBody(collider);
        if (collider is TerrainCollider terrain)
            Terrains.Remove(terrain);
    }

    private static void ListTrigger(Collider collider, bool isTrigger)
    {
        Triggers.Remove(collider);
        if (isTrigger)
            Triggers.Add(collider);
    }

    private static void LeaveBody(Collider collider)
    {
        if (collider.Carrier is not { IsAlive: true } body)
            return;
        body.Parts.Remove(collider);
        body.PartsChanged = true;
        collider.Carrier = null;
        MarkBody(body);
    }

    // After the scenes have been unloaded, which still switches colliders off.
    [ResetsStatics(1)]
    private static void Reset()
    {
        Refresh();
        Array.Clear(Colliders);
        Array.Clear(changed);
        Scenery.Clear();
        Movers.Clear();
        Terrains.Clear();
        Triggers.Clear();
        freeSlots.Clear();
        freeBodies.Clear();
        Array.Clear(Bodies);
        slots = bodies = 0;
        BodyVersion = 0;
    }
}
