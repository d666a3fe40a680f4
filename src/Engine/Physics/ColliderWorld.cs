using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Where all colliders are: scenery in a tree, bodies with all their parts in plain arrays, terrains by themselves. Changes are only marked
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
    private static readonly PriorityQueue<int, int> freeBodies = new();     // the lowest first, to keep the arrays short
    private static int bodies;
    private static byte[] movedBodies = new byte[64];

    /// <summary>Items are numbers of colliders.</summary>
    public static readonly BoxTree Scenery = new(0);
    public static readonly BodySpheres Movers = new();
    public static Rigidbody[] Bodies = new Rigidbody[64];
    public static readonly List<TerrainCollider> Terrains = [];
    public static readonly List<Collider> Triggers = [];
    public static SolidShape[] Shapes = new SolidShape[256];
    public static Collider[] Colliders = new Collider[256];

    /// <summary>Rises when a collider may have come under another body.</summary>
    public static int BodyVersion { get; private set; }
    private static int bodyVersionSeen;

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

    /// <summary>Only its place is new. For the parts of a body one mark is enough: they mostly move together.</summary>
    public static void MarkMoved(Collider collider)
    {
        var body = collider.Carrier;
        if (ReferenceEquals(body, null) || body.Slot < 0)
        {
            Mark(collider.Slot);
            return;
        }
        movedBodies[body.Slot] |= Simulation.IsWritingBack ? bySolver : byOthers;
        anyChanged = true;
    }

    /// <summary>Must run on the main thread before others may ask questions.</summary>
    public static void Refresh()
    {
        if (!anyChanged)
            return;
        while (anyChanged)
            RefreshChanged();
        Scenery.Tidy();
    }

    private static void RefreshChanged()
    {
        anyChanged = false;
        if (bodyVersionSeen != BodyVersion)
            LookForNewBodies();
        for (var slot = 0; TakeMark(changed, slots, ref slot, out var marks); slot++)
            Update(Colliders[slot], (marks & byOthers) != 0);
        foreach (var body in changedBodies)
            Fit(body);
        changedBodies.Clear();
        for (var slot = 0; TakeMark(movedBodies, bodies, ref slot, out var marks); slot++)
        {
            var body = Bodies[slot];
            if (ReferenceEquals(body, null))
                continue;
            body.PartsMoved |= (marks & byOthers) != 0;
            Fit(body);
        }
    }

    /// <summary>Finds the next mark from a place on and wipes it.</summary>
    private static bool TakeMark(byte[] marks, int count, ref int at, out byte mark)
    {
        var next = marks.AsSpan(at, Math.Max(count - at, 0)).IndexOfAnyExcept((byte)0);
        mark = 0;
        if (next < 0)
            return false;
        at += next;
        mark = marks[at];
        marks[at] = 0;
        return true;
    }

    /// <summary>Parts of moved bodies may have been hung elsewhere.</summary>
    private static void LookForNewBodies()
    {
        bodyVersionSeen = BodyVersion;
        for (var slot = 0; slot < bodies; slot++)
            if (movedBodies[slot] != 0 && !ReferenceEquals(Bodies[slot], null))
                foreach (var part in Bodies[slot].Parts)
                    changed[part.Slot] |= movedBodies[slot];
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
            body.PartSlots.Add(collider.Slot);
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

    /// <summary>Places all parts of a body and puts its ball around them.</summary>
    private static void Fit(Rigidbody body)
    {
        body.IsListed = false;
        if (body.Parts.Count == 0)
        {
            ForgetBody(body);
            return;
        }
        var (min, max, layers) = (new Vector3(float.MaxValue), new Vector3(float.MinValue), 0);
        foreach (var part in CollectionsMarshal.AsSpan(body.Parts))
        {
            ref var shape = ref Shapes[part.Slot];
            if (!part.Place(ref shape))
            {
                Mark(part.Slot);        // it leaves in another round
                continue;
            }
            if (shape.Kind == ShapeKind.Other)
            {
                var bounds = part.CurrentBounds;
                (min, max) = (Vector3.MinNative(min, bounds.Min), Vector3.MaxNative(max, bounds.Max));
            }
            else
            {
                var extent = shape.Extent;
                (min, max) = (Vector3.MinNative(min, shape.Center - extent), Vector3.MaxNative(max, shape.Center + extent));
            }
            layers |= shape.Layer;
        }
        if (layers == 0)
            return;
        if (body.Slot < 0)
            AddBody(body);
        var center = (min + max) / 2;
        Movers.Set(body.Slot, center, Vector3.Distance(center, max), layers);
    }

    private static void AddBody(Rigidbody body)
    {
        body.Slot = freeBodies.TryDequeue(out var free, out _) ? free : bodies++;
        if (body.Slot == Bodies.Length)
        {
            Array.Resize(ref Bodies, Bodies.Length * 2);
            Array.Resize(ref movedBodies, Bodies.Length);
        }
        Bodies[body.Slot] = body;
    }

    private static void ForgetBody(Rigidbody body)
    {
        if (body.Slot < 0)
            return;
        Movers.Set(body.Slot, default, 0, 0);
        Bodies[body.Slot] = null!;
        freeBodies.Enqueue(body.Slot, body.Slot);
        body.Slot = -1;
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
        // By reference: a body that was destroyed must be left too.
        var body = collider.Carrier;
        if (ReferenceEquals(body, null))
            return;
        body.Parts.Remove(collider);
        body.PartSlots.Remove(collider.Slot);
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
        Array.Clear(movedBodies);
        slots = bodies = 0;
        BodyVersion = bodyVersionSeen = 0;
    }
}
