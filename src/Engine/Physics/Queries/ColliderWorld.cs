using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Keeps track of where all colliders are: scenery in a tree, bodies with all their parts in plain arrays, terrains by themselves. A change is
/// only marked when it happens, and applied before the next query, so that a thing that moves ten times in a frame costs as much as one that
/// moves once. Marks are single bytes: several threads may pose soldiers at once, and the order of the work never depends on them.
/// </summary>
internal static class ColliderWorld
{
    private const byte bySolver = 1, byOthers = 2, roughly = 4;
    private const int bodiesInPiece = 16, manyBodies = 640;
    private static readonly Stack<int> freeSlots = new();
    private static int slots;
    private static byte[] changed = new byte[256];
    private static bool anyChanged;
    private static readonly List<Rigidbody> changedBodies = [];
    private static byte[] movedBodies = new byte[64];
    private static int movedLayers;             // layers of all bodies that have moved since they were last brought up to date
    private static int roughLayers;             // layers of all bodies whose parts have not been placed yet: only a wide ball around them is known
    private static readonly int[] lastRefresh = new int[32];    // for each layer the frame in which its moved bodies were last brought up to date
    private static readonly List<Rigidbody> fitting = [];
    private static readonly Action<int> fitPiece = FitPiece;

    /// <summary>The scenery. Its items are the numbers of colliders in <see cref="Colliders"/>.</summary>
    public static readonly BoxTree Scenery = new();
    public static readonly BodySpheres Movers = new();
    public static Rigidbody[] Bodies = new Rigidbody[64];
    public static readonly List<TerrainCollider> Terrains = [];
    public static readonly List<Collider> Triggers = [];
    public static SolidShape[] Shapes = new SolidShape[256];
    public static Collider[] Colliders = new Collider[256];

    /// <summary>A number that rises whenever a refresh has found a change.</summary>
    public static int Version { get; private set; }

    /// <summary>A number that rises when a collider may belong to another body than before.</summary>
    public static int BodyVersion { get; private set; }

    /// <summary>Notes that the colliders of an object, or of those below it, may belong to another body than before.</summary>
    public static void BodiesChanged(SceneObject tree)
    {
        BodyVersion++;
        MarkTree(tree);
    }

    private static void MarkTree(SceneObject tree)
    {
        for (var i = 0; i < tree.Components.Count; i++)
            if (tree.Components[i] is Collider collider)
                Mark(collider.Slot);
        for (var i = 0; i < tree.Transform.Children.Count; i++)
            MarkTree(tree.Transform.Children[i].Object);
    }

    /// <summary>Gives a collider its number when it is first switched on; it keeps the number until it is destroyed.</summary>
    public static void Enter(Collider collider)
    {
        if (collider.Slot < 0)
            TakeSlot(collider);
        Mark(collider.Slot);
    }

    private static byte MarkNow => Simulation.IsWritingBack || BetweenSteps.IsMoving ? bySolver : byOthers;

    public static void Mark(int slot)
    {
        if (slot < 0)
            return;
        changed[slot] |= MarkNow;
        anyChanged = true;
    }

    /// <summary>
    /// Notes that a collider has moved, but has not changed otherwise. All parts of a body share one mark, as they mostly move together.
    /// </summary>
    public static void MarkMoved(Collider collider)
    {
        var body = collider.Carrier;
        if (ReferenceEquals(body, null) || body.Slot < 0)
            Mark(collider.Slot);
        else
            MarkMoved(body);
    }

    public static void MarkMoved(Rigidbody body)
    {
        if (body.Slot < 0)
            return;
        movedBodies[body.Slot] |= MarkNow;
        if ((movedLayers & body.Layers) != body.Layers)
            Interlocked.Or(ref movedLayers, body.Layers);
    }

    /// <summary>Applies all changes since the last call. Must run on the main thread before other threads make queries.</summary>
    /// <param name="layers">
    /// The layers that the queries ask for. Bodies on other layers wait: soldiers are posed in each frame, but where their parts are counts
    /// only when somebody shoots.
    /// </param>
    public static void Refresh(int layers = ~0)
    {
        movedLayers |= roughLayers & layers;
        roughLayers &= ~layers;
        Refresh(layers, mayBeRough: false);
    }

    /// <summary>
    /// A cheaper refresh, enough for a single query of the main thread. For each soldier it only moves the ball that holds all his parts; the
    /// parts are placed when a query comes near him. Most of a crowd is never shot at.
    /// </summary>
    public static void RefreshRoughly(int layers) => Refresh(layers, mayBeRough: true);

    private static void Refresh(int layers, bool mayBeRough)
    {
        if (!anyChanged && (movedLayers & layers) == 0)
            return;
        Version++;
        var isNew = anyChanged;
        do
        {
            if (anyChanged)
                RefreshChanged();
            if ((movedLayers & layers) != 0)
                RefreshMoved(layers, mayBeRough);
        }
        while (anyChanged);
        if (isNew)
            Scenery.Tidy();
    }

    /// <summary>Applies the changes of these layers only if that was done neither in this frame nor in the last.</summary>
    public static void RefreshOld(int layers)
    {
        for (var waiting = movedLayers & layers; waiting != 0; waiting &= waiting - 1)
            if (lastRefresh[BitOperations.TrailingZeroCount(waiting)] < Clock.Frame - 1)
            {
                Refresh(layers);
                return;
            }
    }

    private static void RefreshChanged()
    {
        anyChanged = false;
        for (var slot = 0; (slot = NextMark(changed, slot)) >= 0; slot++)
        {
            var mark = changed[slot];
            changed[slot] = 0;
            Update(Colliders[slot], (mark & byOthers) != 0);
        }
        foreach (var body in changedBodies)
        {
            body.IsListed = false;
            FindPlace(body);
            if (body.Slot >= 0)
                Fit(body);
        }
        changedBodies.Clear();
    }

    private static void RefreshMoved(int layers, bool mayBeRough)
    {
        var waiting = 0;
        for (var slot = 0; (slot = NextMark(movedBodies, slot, mayBeRough ? roughly : (byte)0)) >= 0; slot++)
        {
            var body = Bodies[slot];
            if ((body.Layers & layers) == 0)
            {
                waiting |= movedBodies[slot] == roughly ? 0 : body.Layers;
                continue;
            }
            body.PartsMoved |= (movedBodies[slot] & byOthers) != 0;
            movedBodies[slot] = 0;
            _ = body.Transform.Version;     // worked out here, before several threads ask for it
            if (mayBeRough && body.Reach > 0 && body.IsActiveAndEnabled && body.Transform.IsUnscaled)
            {
                movedBodies[slot] = roughly;
                roughLayers |= body.Layers;
                Movers.Set(slot, body.Transform.Position, body.Reach);
                continue;
            }
            fitting.Add(body);
        }
        movedLayers = waiting;
        for (var layer = 0; layer < lastRefresh.Length; layer++)
            if ((layers & 1 << layer) != 0)
                lastRefresh[layer] = Clock.Frame;
        if (fitting.Count < manyBodies)
            foreach (var body in fitting)
                Fit(body);
        else
            Workers.ForEach((fitting.Count + bodiesInPiece - 1) / bodiesInPiece, fitPiece);
        fitting.Clear();
    }

    private static int NextMark(byte[] marks, int from, byte passed = 0)
    {
        var next = marks.AsSpan(from).IndexOfAnyExcept((byte)0, passed);
        return next < 0 ? -1 : from + next;
    }

    private static void FitPiece(int piece)
    {
        foreach (var body in CollectionsMarshal.AsSpan(fitting)[(piece * bodiesInPiece)..Math.Min((piece + 1) * bodiesInPiece, fitting.Count)])
            Fit(body);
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
        if (!collider.Place(ref shape) || shape.Kind != ShapeKind.Other && !ColliderChecks.IsFinite(collider, shape.Center + shape.Extent))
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
            body.ChangeParts();
        }
        if (layer != shape.Layer || isTrigger != shape.IsTrigger)
            body.ChangeParts();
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

    /// <summary>Whether the parts of a body have not been placed yet, because no query has come near it.</summary>
    public static bool IsRough(Rigidbody body) => (Volatile.Read(ref movedBodies[body.Slot]) & roughly) != 0;

    /// <summary>
    /// Places the parts of a body because a query comes near it. The ball around it stays as wide as it was, since other threads may be
    /// looking at it.
    /// </summary>
    public static void Settle(Rigidbody body)
    {
        lock (body)
        {
            ref var mark = ref movedBodies[body.Slot];
            if ((mark & roughly) == 0)
                return;
            PlaceParts(body);
            Volatile.Write(ref mark, (byte)(mark & ~roughly));
        }
    }

    /// <summary>
    /// Places the parts of a body and fits its ball around them. Touches nothing else, as several threads do this at once: see
    /// <see cref="FitPiece"/>.
    /// </summary>
    private static void Fit(Rigidbody body)
    {
        var (min, max) = PlaceParts(body);
        Movers.Set(body.Slot, (min + max) * 0.5f, (max - min).Length() * 0.5f);
    }

    /// <summary>Places the colliders of a body in the world.</summary>
    /// <returns>The box around all parts of the body.</returns>
    private static (Vector3 Min, Vector3 Max) PlaceParts(Rigidbody body)
    {
        var (min, max, sum) = (new Vector3(float.MaxValue), new Vector3(float.MinValue), Vector3.Zero);
        foreach (var part in CollectionsMarshal.AsSpan(body.Parts))
        {
            ref var shape = ref Shapes[part.Slot];
            if (!part.Place(ref shape))
            {
                Mark(part.Slot);        // the next round of the refresh takes the part out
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
                var corner = shape.Center + extent;
                (min, max) = (Vector3.MinNative(min, shape.Center - extent), Vector3.MaxNative(max, corner));
                sum += corner;
            }
        }
        if (!float.IsFinite(sum.X + sum.Y + sum.Z))
            foreach (var part in body.Parts)
                Mark(part.Slot);        // the next round takes out the part whose place isn't finite
        return (min, max);
    }

    /// <summary>Gives a body its place in <see cref="Movers"/>, beside others of the same layers. One without parts has none.</summary>
    private static void FindPlace(Rigidbody body)
    {
        var layers = 0;
        foreach (var part in body.Parts)
            layers |= Shapes[part.Slot].Layer;
        if (layers == body.Layers)
            return;
        if (body.Slot >= 0)
        {
            Movers.GiveBack(body.Slot);
            Bodies[body.Slot] = null!;
            movedBodies[body.Slot] = 0;
            body.Slot = -1;
        }
        body.Layers = layers;
        if (layers == 0)
            return;
        body.Slot = Movers.Take(layers);
        if (body.Slot >= Bodies.Length)
        {
            Array.Resize(ref Bodies, Bodies.Length * 2);
            Array.Resize(ref movedBodies, Bodies.Length);
        }
        Bodies[body.Slot] = body;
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
        // Compared by reference, so that a collider also leaves a body that was destroyed.
        var body = collider.Carrier;
        if (ReferenceEquals(body, null))
            return;
        body.Parts.Remove(collider);
        body.PartSlots.Remove(collider.Slot);
        body.ChangeParts();
        collider.Carrier = null;
        MarkBody(body);
    }

    /// <summary>
    /// Called between two scenes, so that colliders are numbered from 0 again. Changes are applied in the order of these numbers, and the
    /// last digit of a sum depends on that order: only with the same numbers does a battle take the same course whatever was played before.
    /// </summary>
    public static void BeginAnew()
    {
        Refresh();
        if (freeSlots.Count < slots)
            return;     // some colliders are kept from scene to scene
        slots = 0;
        freeSlots.Clear();
        Scenery.Clear();
    }

    // Runs after the scenes have been unloaded, since that still switches colliders off.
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
        Array.Clear(Bodies);
        Array.Clear(movedBodies);
        Array.Clear(lastRefresh);
        slots = movedLayers = roughLayers = BodyVersion = Version = 0;
    }
}
