using Silk.NET.OpenGL;

namespace Engine;

/// <summary>Draws all models, bodies and trees, a batch at a time.</summary>
internal sealed class MeshDrawer : Drawer
{
    private readonly record struct Call(DrawBatch Batch, int FirstRow, int Count);

    private readonly List<Call> calls = [];
    private readonly List<Call>[] shadowCalls = [[], [], []];

    public override void Prepare(Picture picture)
    {
        foreach (var renderer in Renderer.Active)
            renderer.Follow();
        Gather(picture, picture.View, calls, forShadow: false);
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

    private static void Gather(Picture picture, in View view, List<Call> into, bool forShadow)
    {
        into.Clear();
        foreach (var batch in DrawBatches.Ordered)
        {
            if (forShadow && batch.Material.RenderQueue >= Material.Mark)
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
