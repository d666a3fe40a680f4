/*
 * Finds items whose boxes lie on the way of a ray or touch a given box, using a binary tree whose
 * nodes share one array and refer to each other by index. Add, Move and Remove change a single
 * leaf through Insert and Cut, and Refit then corrects boxes and layers up to the root. Fill and
 * Tidy build the whole tree from its leaves instead. Cast and Query walk down with a stack of
 * their own and hand leaves to a visitor, whose answer may end the walk. A leaf keeps its index
 * until it is removed or the tree is cleared.
 */
using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;

namespace Engine;

/// <summary>Receives the items whose boxes a query hits.</summary>
internal interface ITreeVisitor
{
    /// <summary>
    /// Called for each item whose box the query hits. Returns how far the query should go on: a shorter distance after a hit, or a negative one to
    /// end it.
    /// </summary>
    float Visit(int item, float reach);
}

/// <summary>
/// A binary tree of boxes for finding items quickly; the items are identified by numbers. Those of a loaded level are placed by a single rebuild,
/// later ones one by one. Each node knows the layers of the items below it, so that a query for buildings can skip soldiers.
/// </summary>
internal sealed class BoxTree
{
    private const float margin = 0.5f;
    private const int none = -1;
    /// <summary>
    /// A walk pops one node and pushes at most two, so its stack grows by at most one entry per
    /// level. A path longer than the second number makes the next Tidy rebuild the tree.
    /// </summary>
    private const int stackSize = 256, deepest = 100;
    private Node[] nodes = new Node[64];
    private int count, free = none, root = none;
    private int leaves, addedSinceRebuild;
    private bool tooDeep;
    /// <summary>
    /// Leaf indices for Collect and Build, which reorders them in place.
    /// </summary>
    private int[] order = [];

    private struct Node
    {
        public Vector4 Min, Max;
        public int Left;        // first child; none for a leaf
        public int Right;       // second child, or the item of a leaf
        /// <summary>
        /// In a free node this is the index of the next free one.
        /// </summary>
        public int Parent;
        /// <summary>
        /// For an inner node the union of its children's layers, so a query can drop a whole branch
        /// with one test.
        /// </summary>
        public int Layers;
    }

    public int Add(int item, in Bounds bounds, int layers)
    {
        var leaf = MakeLeaf(item, bounds, layers);
        addedSinceRebuild++;
        Insert(leaf);
        return leaf;
    }

    /// <summary>Empties the tree and fills it with items 0, 1, 2 and so on.</summary>
    public void Fill(ReadOnlySpan<Bounds> bounds)
    {
        Clear();
        order = new int[bounds.Length];
        // A tree of n leaves has n - 1 inner nodes: 3 items take 5 of these 6 places. The length
        // must not be 0, since Take grows the array by doubling.
        nodes = new Node[Math.Max(bounds.Length * 2, 1)];
        for (var i = 0; i < bounds.Length; i++)
            order[i] = MakeLeaf(i, bounds[i], ~0);
        if (bounds.Length > 0)
            root = Build(order, none);
        order = [];
    }

    public void Remove(int leaf)
    {
        // Cut comes first because it reads the leaf's Parent, which GiveBack overwrites with the
        // link to the next free node.
        Cut(leaf);
        GiveBack(leaf);
        leaves--;
    }

    /// <summary>
    /// Updates the box of a leaf, with a margin around it. Most objects keep moving, and the tree needn't change while they stay within the margin.
    /// </summary>
    public void Move(int leaf, in Bounds bounds, int layers)
    {
        ref var node = ref nodes[leaf];
        var (min, max) = (bounds.Min.AsVector128(), bounds.Max.AsVector128());
        // Changed layers need a new insertion even if the box still fits, since the nodes above
        // hold them too. A box from 0 to 1 is stored as -0.5 to 1.5: shifted by 0.4 it stays,
        // shifted by 0.6 it is inserted again.
        if (layers == node.Layers && Vector128.GreaterThanOrEqualAll(min, node.Min.AsVector128()) && Vector128.LessThanOrEqualAll(max, node.Max.AsVector128()))
            return;
        Cut(leaf);
        node = ref nodes[leaf];
        node.Min = new Vector4(bounds.Min - new Vector3(margin), 0);
        node.Max = new Vector4(bounds.Max + new Vector3(margin), 0);
        node.Layers = layers;
        Insert(leaf);
    }

    /// <summary>
    /// After a Move that changed the tree, this box includes the margin; after Add or Fill it is
    /// exact.
    /// </summary>
    public Bounds BoundsOf(int leaf) => new(nodes[leaf].Min.AsVector3(), nodes[leaf].Max.AsVector3());

    /// <summary>Rebuilds the tree if many items were added, so that queries stay fast. Otherwise does nothing.</summary>
    public void Tidy()
    {
        // Rebuilds once at least 32 leaves, and at least a quarter of those present, were added:
        // 32 new ones suffice among 128, but not among 129. A tree that is too deep is rebuilt
        // without this test.
        if (!tooDeep && (addedSinceRebuild < 32 || addedSinceRebuild * 4 < leaves))
            return;
        addedSinceRebuild = 0;
        tooDeep = false;
        if (leaves < 3)
            return;
        if (order.Length < leaves)
            order = new int[leaves * 2];
        var found = 0;
        // Collect frees the inner nodes, and Build takes the same number again, so the array
        // needn't grow.
        Collect(root, ref found);
        root = Build(order.AsSpan(0, found), none);
    }

    /// <summary>
    /// The moving shape is treated as a point, and each box is widened by its extent instead.
    /// Distances count in lengths of the direction vector.
    /// </summary>
    [SkipLocalsInit]
    public void Cast<T>(ref T visitor, Vector3 origin, Vector3 direction, Vector3 extent, float reach, int layers) where T : struct, ITreeVisitor, allows ref struct
    {
        if (root == none || (nodes[root].Layers & layers) == 0)
            return;
        Span<(int Node, float Entry)> stack = stackalloc (int, float)[stackSize];
        var o = origin.AsVector128();
        var inverse = Vector128.Create(ShapeRays.Inverse(direction.X), ShapeRays.Inverse(direction.Y), ShapeRays.Inverse(direction.Z), 0);
        var e = extent.AsVector128();
        // The visitor must leave the tree unchanged, as the loop keeps reading the array taken
        // here.
        var tree = nodes;
        var depth = 0;
        stack[depth++] = (root, Entry(tree[root], o, inverse, e, reach));
        while (depth > 0)
        {
            var (at, entry) = stack[--depth];
            // The reach may have shrunk since this node was pushed: after a hit at 5, a node
            // entered at 8 is dropped.
            if (entry > reach)
                continue;
            ref var node = ref tree[at];
            if (node.Left == none)
            {
                reach = visitor.Visit(node.Right, reach);
                if (reach < 0)
                    return;
                continue;
            }
            var (first, second) = (node.Left, node.Right);
            // Infinity marks a child without wanted layers like one that is missed, so it fails
            // the comparison with a finite reach below.
            var firstEntry = (tree[first].Layers & layers) == 0 ? float.PositiveInfinity : Entry(tree[first], o, inverse, e, reach);
            var secondEntry = (tree[second].Layers & layers) == 0 ? float.PositiveInfinity : Entry(tree[second], o, inverse, e, reach);
            if (firstEntry > secondEntry)
                (first, firstEntry, second, secondEntry) = (second, secondEntry, first, firstEntry);
            // The farther child is pushed first and so popped last; a hit in the nearer one may
            // shorten the reach and spare it.
            if (secondEntry <= reach)
                stack[depth++] = (second, secondEntry);
            if (firstEntry <= reach)
                stack[depth++] = (first, firstEntry);
        }
    }

    /// <summary>
    /// Boxes that only touch count as hits. The visitor gets a reach of 0, and only the sign of its
    /// answer matters.
    /// </summary>
    [SkipLocalsInit]
    public void Query<T>(ref T visitor, in Bounds bounds, int layers) where T : struct, ITreeVisitor, allows ref struct
    {
        if (root == none)
            return;
        Span<int> stack = stackalloc int[stackSize];
        var (min, max) = (bounds.Min.AsVector128(), bounds.Max.AsVector128());
        var tree = nodes;
        var depth = 0;
        stack[depth++] = root;
        while (depth > 0)
        {
            ref var node = ref tree[stack[--depth]];
            if ((node.Layers & layers) == 0
                || !Vector128.LessThanOrEqualAll(node.Min.AsVector128(), max) || !Vector128.GreaterThanOrEqualAll(node.Max.AsVector128(), min))
                continue;
            if (node.Left != none)
            {
                stack[depth++] = node.Right;
                stack[depth++] = node.Left;
            }
            else if (visitor.Visit(node.Right, 0) < 0)
                return;
        }
    }

    /// <summary>
    /// Keeps the array for reuse, but leaf indices handed out before are no longer valid.
    /// </summary>
    public void Clear()
    {
        count = leaves = addedSinceRebuild = 0;
        free = root = none;
        tooDeep = false;
    }

    /// <summary>The distance at which a ray enters the box; infinite if it misses it.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private static float Entry(in Node node, Vector128<float> origin, Vector128<float> inverse, Vector128<float> extent, float reach)
    {
        // The native forms ignore NaN: checking for it would double the time.
        var a = (node.Min.AsVector128() - extent - origin) * inverse;
        var b = (node.Max.AsVector128() + extent - origin) * inverse;
        // Sorts the two planes of each axis, since a negative direction meets the upper one first.
        // With a box from 2 to 4, an extent of 0.5 and a ray from 0 along +x, x is entered at 1.5
        // and left at 4.5.
        var enter = Vector128.MinNative(a, b);
        var leave = Vector128.MaxNative(a, b);
        // The box is entered when the last axis is. The 0 makes an origin inside the box count as
        // entered at once.
        var from = float.MaxNative(float.MaxNative(enter[0], enter[1]), float.MaxNative(enter[2], 0));
        var to = float.MinNative(float.MinNative(leave[0], leave[1]), float.MinNative(leave[2], reach));
        return from <= to ? from : float.PositiveInfinity;
    }

    /// <summary>
    /// Leaves Parent unset; Insert or Build must link the leaf afterwards.
    /// </summary>
    private int MakeLeaf(int item, in Bounds bounds, int layers)
    {
        var leaf = Take();
        ref var node = ref nodes[leaf];
        node.Left = none;
        node.Right = item;
        node.Min = bounds.Min.AsVector4();
        node.Max = bounds.Max.AsVector4();
        node.Layers = layers;
        leaves++;
        return leaf;
    }

    /// <summary>
    /// May replace the array, so a ref to a node must not be used across this call. A reused node
    /// still holds old values, which the caller overwrites.
    /// </summary>
    private int Take()
    {
        if (free != none)
        {
            var node = free;
            free = nodes[node].Parent;
            return node;
        }
        if (count == nodes.Length)
            Array.Resize(ref nodes, count * 2);
        return count++;
    }

    private void GiveBack(int node)
    {
        nodes[node].Parent = free;
        free = node;
    }

    /// <summary>Inserts a leaf. It goes down the tree to where the boxes grow least, and ends up beside the leaf that is there.</summary>
    private void Insert(int leaf)
    {
        if (root == none)
        {
            root = leaf;
            nodes[leaf].Parent = none;
            return;
        }
        var (min, max) = (nodes[leaf].Min, nodes[leaf].Max);
        var sibling = root;
        while (nodes[sibling].Left != none)
        {
            ref var node = ref nodes[sibling];
            var area = Area(node.Min, node.Max);
            var together = Area(Vector4.MinNative(node.Min, min), Vector4.MaxNative(node.Max, max));
            // Compares the cost of a new parent at this node with that of going down. If the area
            // grows from 3 to 5, stopping costs 10 and going down 4 plus the child's own cost; a
            // leaf child with a joint area of 4 makes 8, so the walk goes on.
            var here = 2 * together;
            var inherited = 2 * (together - area);
            var left = Descent(node.Left, min, max) + inherited;
            var right = Descent(node.Right, min, max) + inherited;
            if (here < left && here < right)
                break;
            sibling = left < right ? node.Left : node.Right;
        }
        var parent = Take();
        var above = nodes[sibling].Parent;
        nodes[parent].Left = sibling;
        nodes[parent].Right = leaf;
        nodes[parent].Parent = above;
        nodes[sibling].Parent = nodes[leaf].Parent = parent;
        Replace(above, sibling, parent);
        Refit(parent);
    }

    /// <summary>
    /// Beside a leaf a new node with the whole joint box would arise; an inner node exists already,
    /// so only its growth counts.
    /// </summary>
    private float Descent(int child, Vector4 min, Vector4 max)
    {
        ref var node = ref nodes[child];
        var together = Area(Vector4.MinNative(node.Min, min), Vector4.MaxNative(node.Max, max));
        return node.Left == none ? together : together - Area(node.Min, node.Max);
    }

    /// <summary>
    /// Takes the parent out as well, since it would be left with one child, and puts the sibling in
    /// its place. The leaf's own node stays reserved, so that Move can insert it again.
    /// </summary>
    private void Cut(int leaf)
    {
        var parent = nodes[leaf].Parent;
        if (parent == none)
        {
            root = none;
            return;
        }
        var sibling = nodes[parent].Left == leaf ? nodes[parent].Right : nodes[parent].Left;
        var above = nodes[parent].Parent;
        nodes[sibling].Parent = above;
        Replace(above, parent, sibling);
        GiveBack(parent);
        Refit(above);
    }

    private void Replace(int parent, int old, int child)
    {
        if (parent == none)
            root = child;
        else if (nodes[parent].Left == old)
            nodes[parent].Left = child;
        else
            nodes[parent].Right = child;
    }

    /// <summary>
    /// Goes from this node up to the root. Rotate must precede Join, which needs the final boxes of
    /// both children.
    /// </summary>
    private void Refit(int at)
    {
        var depth = 0;
        for (; at != none; at = nodes[at].Parent, depth++)
        {
            Rotate(at);
            Join(at);
        }
        tooDeep |= depth > deepest;
    }

    private void Join(int at)
    {
        ref var node = ref nodes[at];
        ref var left = ref nodes[node.Left];
        ref var right = ref nodes[node.Right];
        node.Min = Vector4.MinNative(left.Min, right.Min);
        node.Max = Vector4.MaxNative(left.Max, right.Max);
        node.Layers = left.Layers | right.Layers;
    }

    /// <summary>Swaps a child with a grandchild on the other side if that makes the boxes smaller.</summary>
    private void Rotate(int at)
    {
        // A swap leaves the set of items below this node as it is; only the box of the child that
        // gives up a grandchild changes.
        var (left, right) = (nodes[at].Left, nodes[at].Right);
        var best = 0f;
        var (bestChild, bestGrandchild) = (none, none);
        Try(left, right);
        Try(right, left);
        if (bestChild == none)
            return;
        // Read before the links change, as it is the node that receives the child in exchange.
        var other = nodes[bestGrandchild].Parent;
        Replace(at, bestChild, bestGrandchild);
        Replace(other, bestGrandchild, bestChild);
        nodes[bestGrandchild].Parent = at;
        nodes[bestChild].Parent = other;
        Join(other);

        void Try(int child, int sibling)
        {
            if (nodes[sibling].Left == none)
                return;
            var area = Area(nodes[sibling].Min, nodes[sibling].Max);
            Consider(child, nodes[sibling].Left, nodes[sibling].Right, area);
            Consider(child, nodes[sibling].Right, nodes[sibling].Left, area);
        }

        void Consider(int child, int grandchild, int stays, float area)
        {
            // Area saved if the child joins the grandchild that stays: from 10 to 7 gives 3. As
            // best starts at 0, a swap without gain is not made.
            var gain = area - Area(Vector4.MinNative(nodes[child].Min, nodes[stays].Min), Vector4.MaxNative(nodes[child].Max, nodes[stays].Max));
            if (gain > best)
                (best, bestChild, bestGrandchild) = (gain, child, grandchild);
        }
    }

    /// <summary>
    /// Half the surface of the box: sides 1, 2 and 3 give 2 + 6 + 3 = 11. Only comparisons use it,
    /// so the half is enough.
    /// </summary>
    private static float Area(Vector4 min, Vector4 max)
    {
        var size = max - min;
        return size.X * size.Y + size.Y * size.Z + size.Z * size.X;
    }

    private void Collect(int at, ref int found)
    {
        if (nodes[at].Left == none)
        {
            order[found++] = at;
            return;
        }
        var (left, right) = (nodes[at].Left, nodes[at].Right);
        GiveBack(at);
        Collect(left, ref found);
        Collect(right, ref found);
    }

    /// <summary>
    /// Builds a tree from these leaves. It splits them so that the boxes of both halves are as small as possible, then splits each half in the same
    /// way.
    /// </summary>
    private int Build(Span<int> items, int parent)
    {
        // Ends the recursion. The list must not be empty, which Fill and Tidy see to.
        if (items.Length == 1)
        {
            nodes[items[0]].Parent = parent;
            return items[0];
        }
        var split = Split(items);
        var at = Take();
        nodes[at].Parent = parent;
        var left = Build(items[..split], at);
        var right = Build(items[split..], at);
        nodes[at].Left = left;
        nodes[at].Right = right;
        Join(at);
        return at;
    }

    private int Split(Span<int> items)
    {
        const int bins = 12;
        var (low, high) = (new Vector4(float.MaxValue), new Vector4(float.MinValue));
        foreach (var item in items)
        {
            // Twice the center; halving is needless, since only differences on the same scale are
            // used.
            var middle = nodes[item].Min + nodes[item].Max;
            low = Vector4.MinNative(low, middle);
            high = Vector4.MaxNative(high, middle);
        }
        var size = high - low;
        var axis = size.X >= size.Y && size.X >= size.Z ? 0 : size.Y >= size.Z ? 1 : 2;
        // With all centers practically in one place no border can part them, so the list is simply
        // halved.
        if (size[axis] < 1e-6f)
            return items.Length / 2;
        // The factor just below 1 keeps the highest center in the last bin: for a size of 6 it
        // lands at 11.9988, thus in bin 11 and not 12.
        var scale = bins * 0.9999f / size[axis];
        Span<(Vector4 Min, Vector4 Max, int Count)> bin = stackalloc (Vector4, Vector4, int)[bins];
        // Inverted boxes, so that the first item merged into a bin sets its bounds.
        bin.Fill((new Vector4(float.MaxValue), new Vector4(float.MinValue), 0));
        foreach (var item in items)
        {
            ref var b = ref bin[(int)((nodes[item].Min[axis] + nodes[item].Max[axis] - low[axis]) * scale)];
            b = (Vector4.MinNative(b.Min, nodes[item].Min), Vector4.MaxNative(b.Max, nodes[item].Max), b.Count + 1);
        }
        Span<float> costs = stackalloc float[bins];
        costs.Clear();
        // The first pass adds the cost of the bins below each border, the second that of the bins
        // from it upwards.
        AddCosts(bin, costs, 0, 1);
        AddCosts(bin, costs, bins - 1, -1);
        var border = 1;
        for (var i = 2; i < bins; i++)
            if (costs[i] < costs[border])
                border = i;

        var (from, to) = (0, items.Length);
        while (from < to)
        {
            // Must be the same formula as for the bins, or items would land on another side than
            // the costs assumed. An item swapped in from the end is tested next, so from stays.
            if ((int)((nodes[items[from]].Min[axis] + nodes[items[from]].Max[axis] - low[axis]) * scale) < border)
                from++;
            else
            {
                to--;
                (items[from], items[to]) = (items[to], items[from]);
            }
        }
        // An empty half would keep Build from ending, so the list is halved then.
        return from == 0 || from == items.Length ? items.Length / 2 : from;
    }

    /// <summary>Adds the cost of the boxes on one side to each possible split.</summary>
    private static void AddCosts(Span<(Vector4 Min, Vector4 Max, int Count)> bin, Span<float> costs, int start, int step)
    {
        var (min, max, items) = bin[start];
        for (var i = start + step; i >= 0 && i < bin.Length; i += step)
        {
            var border = step > 0 ? i : i + 1;
            // Area times number of items: 11 with 3 items costs 33. An empty side still has its
            // inverted box, whose infinite area times 0 would give NaN and spoil the comparison of
            // costs.
            costs[border] += items == 0 ? 0 : Area(min, max) * items;
            min = Vector4.MinNative(min, bin[i].Min);
            max = Vector4.MaxNative(max, bin[i].Max);
            items += bin[i].Count;
        }
    }
}
