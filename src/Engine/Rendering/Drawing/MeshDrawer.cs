using Silk.NET.OpenGL;

namespace Engine;

/// <summary>Draws all models, bodies and trees, a batch at a time.</summary>
internal sealed class MeshDrawer : Drawer
{
    private readonly record struct Call(DrawBatch Batch, int FirstRow, int Count);

    private static readonly Comparison<(float Distance, DrawBatch Batch, int Row)> farthestFirst = static (a, b) =>
        a.Batch.Material.RenderQueue != b.Batch.Material.RenderQueue ? a.Batch.Material.RenderQueue.CompareTo(b.Batch.Material.RenderQueue) : b.Distance.CompareTo(a.Distance);
    // For the camera, then for each shadow picture.
    private readonly List<Call>[] calls = [[], [], [], []];
    private readonly List<int>[] seen = [[], [], [], []];
    private readonly List<(float Distance, DrawBatch Batch, int Row)> clear = [];

    public override void Prepare(Picture picture)
    {
        foreach (var renderer in Renderer.Active)
            if (renderer.IsOld)
                renderer.Prepare(picture.View);
        foreach (var list in calls)
            list.Clear();
        Mesh? unseen = null;
        foreach (var batch in DrawBatches.Ordered)
        {
            if (batch.Material.RenderQueue >= Material.Transparent)
                break;
            if (batch.Mesh.OnCard is null)
                unseen ??= batch.Mesh;
            batch.Look(picture, batch.Material.RenderQueue < Material.Mark ? picture.Shadows.Count : 0, seen);
            for (var view = 0; view < seen.Length; view++)
                Write(picture, batch, seen[view], calls[view]);
        }
        WriteClear(picture);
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

    private static void Write(Picture picture, DrawBatch batch, List<int> rows, List<Call> into)
    {
        if (rows.Count == 0)
            return;
        into.Add(new Call(batch, picture.Instances.Count, rows.Count));
        foreach (var row in rows)
            batch.Write(row, picture.Instances, picture.Bones);
        rows.Clear();
    }

    /// <summary>What lets the background through covers what is behind it only when that was there before.</summary>
    private void WriteClear(Picture picture)
    {
        clear.Clear();
        var ordered = DrawBatches.Ordered;
        for (var i = ordered.Count - 1; i >= 0 && ordered[i].Material.RenderQueue >= Material.Transparent; i--)
        {
            ordered[i].Look(picture, 0, seen);
            foreach (var row in seen[0])
                clear.Add((Vector3.DistanceSquared(picture.View.Eye, ordered[i].States[row].Sphere.AsVector3()), ordered[i], row));
            seen[0].Clear();
        }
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
