using Silk.NET.OpenGL;

namespace Engine;

/// <summary>Draws all models, bodies and trees, a batch at a time.</summary>
internal sealed class MeshDrawer : Drawer
{
    private readonly record struct Call(DrawBatch Batch, int FirstRow, int Count);

    private readonly List<Call> calls = [];
    private readonly List<Call>[] shadowCalls = [[], [], []];
    private static readonly Comparison<(float Distance, DrawBatch Batch, int Row)> farthestFirst = static (a, b) =>
        a.Batch.Material.RenderQueue != b.Batch.Material.RenderQueue ? a.Batch.Material.RenderQueue.CompareTo(b.Batch.Material.RenderQueue) : b.Distance.CompareTo(a.Distance);
    private readonly List<(float Distance, DrawBatch Batch, int Row)> clear = [];

    public override void Prepare(Picture picture)
    {
        foreach (var renderer in Renderer.Active)
            renderer.Follow();
        Gather(picture, picture.View, calls, forShadow: false);
        GatherClear(picture);
        for (var i = 0; i < picture.Shadows.Count; i++)
            Gather(picture, picture.Shadows.Views[i], shadowCalls[i], forShadow: true);
    }

    public override void DrawShadows(Picture picture, int cascade) => Draw(shadowCalls[cascade], 0, Material.Mark, forShadow: true);

    public override void DrawSolid(Picture picture) => Draw(calls, 0, Material.Mark, forShadow: false);

    public override void DrawMarks(Picture picture) => Draw(calls, Material.Mark, Material.Transparent, forShadow: false);

    public override void DrawClear(Picture picture)
    {
        Card.SetBlending(BlendMode.Alpha);
        Draw(calls, Material.Transparent, int.MaxValue, forShadow: false);
    }

    /// <summary>What lets the background through covers what is behind it only when that was there before.</summary>
    private void GatherClear(Picture picture)
    {
        clear.Clear();
        var ordered = DrawBatches.Ordered;
        for (var i = ordered.Count - 1; i >= 0 && ordered[i].Material.RenderQueue >= Material.Transparent; i--)
            ordered[i].Gather(picture.View, clear);
        clear.Sort(farthestFirst);
        for (int i = 0, next; i < clear.Count; i = next)
        {
            var (batch, first) = (clear[i].Batch, picture.Instances.Count);
            for (next = i; next < clear.Count && clear[next].Batch == batch; next++)
                batch.Write(clear[next].Row, picture.Instances, picture.Bones);
            calls.Add(new Call(batch, first, next - i));
        }
    }

    private static void Gather(Picture picture, in View view, List<Call> into, bool forShadow)
    {
        into.Clear();
        foreach (var batch in DrawBatches.Ordered)
        {
            if (batch.Material.RenderQueue >= (forShadow ? Material.Mark : Material.Transparent))
                break;
            var first = picture.Instances.Count;
            var count = batch.Gather(view, forShadow, picture.Instances, picture.Bones);
            if (count > 0)
                into.Add(new Call(batch, first, count));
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
