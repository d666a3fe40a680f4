using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>
/// Draws all models, bodies and trees, a batch at a time. All cores share the work of finding out which of them the camera and the shadow
/// maps see.
/// </summary>
internal sealed class MeshDrawer : Drawer
{
    private const int renderersInPiece = 64, batchesInPiece = 16, rowsWorthHelp = 200;
    private const int views = 4;      // one for the camera, the others for the shadow maps

    private readonly record struct Call(DrawBatch Batch, int FirstRow, int Count);

    /// <summary>
    /// Lists the visible instances of a few neighbouring batches: for each view, the camera's or a shadow map's, the rows of all these
    /// instances, and where those of each batch end.
    /// </summary>
    private sealed class Sight
    {
        public readonly List<int>[] Rows = [[], [], [], []];
        public readonly int[,] Ends = new int[views, batchesInPiece];
        /// <summary>For each view, the row in <see cref="Picture.Instances"/> at which the instances of these batches begin.</summary>
        public readonly int[] FirstRows = new int[views];
        /// <summary>How many of the batches are opaque. They come first.</summary>
        public int Solid;
    }

    private static readonly Comparison<(float Distance, DrawBatch Batch, int Row)> farthestFirst = static (a, b) =>
        a.Batch.Material.RenderQueue != b.Batch.Material.RenderQueue ? a.Batch.Material.RenderQueue.CompareTo(b.Batch.Material.RenderQueue) : b.Distance.CompareTo(a.Distance);
    private readonly List<Call>[] calls = [[], [], [], []];
    private readonly List<Sight> sights = [];
    /// <summary>The batches with anything in the camera's layers, in the order of drawing.</summary>
    private readonly List<RankedBatch> batches = [];
    /// <summary>The renderers that may have moved, by their index in <see cref="Renderer.Active"/>.</summary>
    private readonly List<int> old = [];
    /// <summary>
    /// Renderers that only the main thread may bring up to date, sorted so that those close to each other in the world come one after the
    /// other.
    /// </summary>
    private readonly List<(int Order, int Renderer)> alone = [];
    private readonly List<(float Distance, DrawBatch Batch, int Row)> clear = [];
    private readonly Action<int> followPiece, lookAtPiece, writePiece;
    /// <summary>For each group of renderers that a thread brings up to date, whether any of them must wait for the main thread.</summary>
    private bool[] waiting = [];
    private Picture picture = null!;

    public MeshDrawer() => (followPiece, lookAtPiece, writePiece) = (FollowPiece, LookAtPiece, WritePiece);

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public override void Prepare(Picture picture)
    {
        this.picture = picture;
        FollowAll();
        batches.Clear();
        foreach (var batch in DrawBatches.Ordered)
            if ((batch.Layers & picture.View.Layers) != 0)
                batches.Add(batch);
        var pieces = (batches.Count + batchesInPiece - 1) / batchesInPiece;
        while (sights.Count < pieces)
            sights.Add(new Sight());
        Workers.ForEach(pieces, lookAtPiece);
        foreach (var list in calls)
            list.Clear();
        var rows = 0;
        for (var piece = 0; piece < pieces; piece++)
            for (var view = 0; view < views; view++)
                rows += MakeRoom(piece, view);
        picture.Writing.Add(pieces, writePiece, isLarge: rows > rowsWorthHelp);
        WriteClear();
        DrawBatches.SendOne();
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
        DrawBatches.RefitChanged();
        Renderer.CollectOld(picture.View.Layers, old);
        var pieces = (old.Count + renderersInPiece - 1) / renderersInPiece;
        if (waiting.Length < pieces)
            waiting = new bool[pieces * 2];
        Workers.ForEach(pieces, followPiece);
        alone.Clear();
        for (var piece = 0; piece < pieces; piece++)
            if (waiting[piece])
                foreach (var i in PieceOf(piece))
                    if (Renderer.Active[i].IsOld)
                        alone.Add((RestingRows.OrderOf(Renderer.Active[i].Transform.Position), i));
        alone.Sort();
        foreach (var (_, i) in alone)
            Renderer.Active[i].Prepare(picture, alone: true);
    }

    private void FollowPiece(int piece)
    {
        waiting[piece] = false;
        foreach (var i in PieceOf(piece))
            waiting[piece] |= !Renderer.Active[i].Prepare(picture, alone: false);
    }

    private Span<int> PieceOf(int piece) => CollectionsMarshal.AsSpan(old)[(piece * renderersInPiece)..Math.Min((piece + 1) * renderersInPiece, old.Count)];

    private void LookAtPiece(int piece)
    {
        var (sight, first) = (sights[piece], piece * batchesInPiece);
        sight.Solid = 0;
        foreach (var rows in sight.Rows)
            rows.Clear();
        for (var i = 0; i < batchesInPiece && first + i < batches.Count; i++)
        {
            var (batch, _, queue) = batches[first + i];
            if (queue < Material.Transparent)
                sight.Solid++;
            batch.Look(picture, queue < Material.Mark ? picture.Shadows.Count : 0, sight.Rows);
            for (var view = 0; view < views; view++)
                sight.Ends[view, i] = sight.Rows[view].Count;
        }
    }

    /// <summary>The rows of a batch's instances that are seen in one view: by the camera, or in one of the shadow maps.</summary>
    private static ReadOnlySpan<int> SeenOf(Sight sight, int batch, int view) =>
        CollectionsMarshal.AsSpan(sight.Rows[view])[(batch == 0 ? 0 : sight.Ends[view, batch - 1])..sight.Ends[view, batch]];

    /// <summary>
    /// Reserves space in <see cref="Picture.Instances"/> for those instances of a few batches that one view sees. Compiled at full speed from
    /// the start, like <see cref="Prepare"/>: otherwise the first frames of a battle would be slow.
    /// </summary>
    /// <returns>How many instances the view sees.</returns>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private int MakeRoom(int piece, int view)
    {
        var (sight, count) = (sights[piece], 0);
        sight.FirstRows[view] = picture.Instances.Count;
        for (var i = 0; i < sight.Solid; i++)
        {
            var rows = SeenOf(sight, i, view);
            if (rows.IsEmpty)
                continue;
            var batch = batches[piece * batchesInPiece + i].Batch;
            calls[view].Add(new Call(batch, picture.Instances.Count + count * InstanceRecord.Rows, rows.Length));
            count += rows.Length;
            if (batch.IsSkinned)
                foreach (var row in rows)
                    batch.FindBones(row, picture.Bones);
        }
        picture.Instances.Add(count * InstanceRecord.Rows);
        return count;
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private void WritePiece(int piece)
    {
        var sight = sights[piece];
        for (var view = 0; view < views; view++)
        {
            var at = sight.FirstRows[view];
            for (var i = 0; i < sight.Solid; i++)
                foreach (var row in SeenOf(sight, i, view))
                {
                    batches[piece * batchesInPiece + i].Batch.Write(row, picture.Instances.At(at, InstanceRecord.Rows));
                    at += InstanceRecord.Rows;
                }
        }
    }

    /// <summary>Writes the transparent instances, the farthest first, since each can only cover what is drawn before it.</summary>
    private void WriteClear()
    {
        clear.Clear();
        for (var i = batches.Count - 1; i >= 0 && batches[i].Queue >= Material.Transparent; i--)
            foreach (var row in SeenOf(sights[i / batchesInPiece], i % batchesInPiece, 0))
                clear.Add((Vector3.DistanceSquared(picture.View.Eye, batches[i].Batch.States[row].Sphere.AsVector3()), batches[i].Batch, row));
        clear.Sort(farthestFirst);
        for (int i = 0, next; i < clear.Count; i = next)
        {
            var (batch, first) = (clear[i].Batch, picture.Instances.Count);
            for (next = i; next < clear.Count && clear[next].Batch == batch; next++)
            {
                if (batch.IsSkinned)
                    batch.FindBones(clear[next].Row, picture.Bones);
                batch.Write(clear[next].Row, picture.Instances.Add(InstanceRecord.Rows));
            }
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
