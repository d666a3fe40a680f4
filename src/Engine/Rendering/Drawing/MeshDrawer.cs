using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>Draws all models, bodies and trees, a batch at a time. What is where and who sees it is found out on all cores.</summary>
internal sealed class MeshDrawer : Drawer
{
    private const int renderersInPiece = 128, batchesInPiece = 16, views = 4;      // the camera's, then that of each shadow picture

    private readonly record struct Call(DrawBatch Batch, int FirstRow, int Count);

    /// <summary>What is seen of a few batches that are drawn one after the other: for each view the rows of all, and where those of each batch end.</summary>
    private sealed class Sight
    {
        public readonly List<int>[] Rows = [[], [], [], []];
        public readonly int[,] Ends = new int[views, batchesInPiece];
    }

    private static readonly Comparison<(float Distance, DrawBatch Batch, int Row)> farthestFirst = static (a, b) =>
        a.Batch.Material.RenderQueue != b.Batch.Material.RenderQueue ? a.Batch.Material.RenderQueue.CompareTo(b.Batch.Material.RenderQueue) : b.Distance.CompareTo(a.Distance);
    private readonly List<Call>[] calls = [[], [], [], []];
    private readonly List<Sight> sights = [];
    private readonly List<(float Distance, DrawBatch Batch, int Row)> clear = [];
    private readonly Action<int> followPiece, lookAtPiece;
    /// <summary>Of each piece, whether it has renderers that must wait for the main thread.</summary>
    private bool[] waiting = [];
    private Picture picture = null!;

    public MeshDrawer() => (followPiece, lookAtPiece) = (FollowPiece, LookAtPiece);

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public override void Prepare(Picture picture)
    {
        this.picture = picture;
        FollowAll();
        var ordered = DrawBatches.Ordered;
        while (sights.Count * batchesInPiece < ordered.Count)
            sights.Add(new Sight());
        Workers.ForEach((ordered.Count + batchesInPiece - 1) / batchesInPiece, lookAtPiece);
        foreach (var list in calls)
            list.Clear();
        Mesh? unseen = null;
        for (var i = 0; i < ordered.Count && ordered[i] is var batch && batch.Material.RenderQueue < Material.Transparent; i++)
        {
            if (batch.Mesh.OnCard is null)
                unseen ??= batch.Mesh;
            for (var view = 0; view < views; view++)
                Write(batch, SeenOf(i, view), calls[view]);
        }
        WriteClear();
        // One more in each picture: who turns round, or comes out of his helicopter, does not wait for all that he sees at once.
        if (unseen is not null)
            MeshBuffer.Of(unseen);
    }

    public override void DrawShadows(Picture picture, int cascade) => Draw(calls[cascade + 1], 0, Material.Mark, forShadow: true);

    public override void DrawSolid(Picture picture) => Draw(calls[0], 0, Material.Mark, forShadow: false);

    public override void DrawMarks(Picture picture) => Draw(calls[0], Material.Mark, Material.Transparent, forShadow: false);

    public override void DrawClear(Picture picture)
    {
        Card.SetBlending(BlendMode.Alpha);
        Draw(calls[0], Material.Transparent, int.MaxValue, forShadow: false);
    }

    private void FollowAll()
    {
        var pieces = (Renderer.Active.Count + renderersInPiece - 1) / renderersInPiece;
        if (waiting.Length < pieces)
            waiting = new bool[pieces * 2];
        Workers.ForEach(pieces, followPiece);
        for (var piece = 0; piece < pieces; piece++)
            if (waiting[piece])
                foreach (var renderer in PieceOf(piece))
                    if (renderer.IsOld)
                        renderer.Prepare(picture, alone: true);
    }

    private void FollowPiece(int piece)
    {
        waiting[piece] = false;
        foreach (var renderer in PieceOf(piece))
            if (renderer.IsOld)
                waiting[piece] |= !renderer.Prepare(picture, alone: false);
    }

    private static Span<Renderer> PieceOf(int piece) =>
        CollectionsMarshal.AsSpan(Renderer.Active)[(piece * renderersInPiece)..Math.Min((piece + 1) * renderersInPiece, Renderer.Active.Count)];

    private void LookAtPiece(int piece)
    {
        var (ordered, sight, first) = (DrawBatches.Ordered, sights[piece], piece * batchesInPiece);
        foreach (var rows in sight.Rows)
            rows.Clear();
        for (var i = 0; i < batchesInPiece && first + i < ordered.Count; i++)
        {
            var batch = ordered[first + i];
            batch.Look(picture, batch.Material.RenderQueue < Material.Mark ? picture.Shadows.Count : 0, sight.Rows);
            for (var view = 0; view < views; view++)
                sight.Ends[view, i] = sight.Rows[view].Count;
        }
    }

    /// <param name="batch">Its place in the order.</param>
    private ReadOnlySpan<int> SeenOf(int batch, int view)
    {
        var (sight, i) = (sights[batch / batchesInPiece], batch % batchesInPiece);
        return CollectionsMarshal.AsSpan(sight.Rows[view])[(i == 0 ? 0 : sight.Ends[view, i - 1])..sight.Ends[view, i]];
    }

    /// <summary>Compiled for speed at once, like <see cref="Prepare"/>: otherwise a battle's first full pictures wait for that.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private void Write(DrawBatch batch, ReadOnlySpan<int> rows, List<Call> into)
    {
        if (rows.Length == 0)
            return;
        into.Add(new Call(batch, picture.Instances.Count, rows.Length));
        foreach (var row in rows)
            batch.Write(row, picture.Instances, picture.Bones);
    }

    /// <summary>What lets the background through covers what is behind it only when that was there before.</summary>
    private void WriteClear()
    {
        clear.Clear();
        var ordered = DrawBatches.Ordered;
        for (var i = ordered.Count - 1; i >= 0 && ordered[i].Material.RenderQueue >= Material.Transparent; i--)
            foreach (var row in SeenOf(i, 0))
                clear.Add((Vector3.DistanceSquared(picture.View.Eye, ordered[i].States[row].Sphere.AsVector3()), ordered[i], row));
        clear.Sort(farthestFirst);
        for (int i = 0, next; i < clear.Count; i = next)
        {
            var (batch, first) = (clear[i].Batch, picture.Instances.Count);
            for (next = i; next < clear.Count && clear[next].Batch == batch; next++)
                batch.Write(clear[next].Row, picture.Instances, picture.Bones);
            calls[0].Add(new Call(batch, first, next - i));
        }
    }

    private static void Draw(List<Call> calls, int fromQueue, int toQueue, bool forShadow)
    {
        foreach (var call in calls)
        {
            var batch = call.Batch;
            var material = batch.Material;
            if (material.RenderQueue < fromQueue || material.RenderQueue >= toQueue)
                continue;
            var shader = batch.Program(forShadow).Use();
            shader.Set(material);
            shader.SetFirstRow(call.FirstRow);
            if (forShadow || material.IsTwoSided)
                Card.Gl.Disable(EnableCap.CullFace);
            else
                Card.Gl.Enable(EnableCap.CullFace);
            Card.Gl.FrontFace(batch.IsMirrored ? FrontFaceDirection.Ccw : FrontFaceDirection.CW);
            MeshBuffer.Of(batch.Mesh).Draw(batch.Part, call.Count);
        }
    }
}
