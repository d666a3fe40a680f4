/*
 * Prepare gathers the renderers below each active outline, keeps the pieces in view and appends
 * copies of their records to the picture's instance stream, grouped by shape. DrawClear then draws
 * these groups into the mask texture and blends the outline over the canvas. The list of calls
 * links the two: it is emptied at the start of Prepare, so without outlines DrawClear returns at
 * once.
 */
using System.Runtime.CompilerServices;
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>
/// Draws outlines around objects: first all of these objects in white into a texture of their own, then a line along the edge of the white.
/// </summary>
internal sealed class OutlineDrawer : Drawer
{
    private readonly List<Renderer> outlined = [];
    private readonly List<(int Shape, Piece Piece)> pieces = [];
    private readonly List<(DrawBatch Batch, int Row, int Count)> calls = [];
    private CardObject? texture, frame;
    private (int Width, int Height) size;

    public override void Prepare(Picture picture)
    {
        calls.Clear();
        if (Outline.Active.Count == 0)
            return;
        outlined.Clear();
        pieces.Clear();
        foreach (var outline in Outline.Active)
            if ((picture.View.Layers & 1u << outline.Object.Layer) != 0)
                outline.Object.CollectInChildren(outlined);
        foreach (var renderer in outlined)
        {
            if (renderer.IsOld)
                renderer.Prepare(picture, alone: false);        // nothing else is brought up to date: rows that the camera sees must stay where they are
            foreach (var piece in renderer.Pieces)
                if (piece.State is { From: 0, Layer: not 0 } && picture.View.Sees(piece.State.Sphere))
                {
                    // The row of the bones must be in the record before it is copied into the
                    // stream below.
                    if (piece.Batch.IsSkinned)
                        piece.Record.More.Y = picture.Bones.RowOf((SkinnedRenderer)renderer);
                    // The number only serves to sort equal shapes together. Two meshes may share
                    // it, so the loop below compares mesh and part themselves.
                    pieces.Add((RuntimeHelpers.GetHashCode(piece.Batch.Mesh) * 31 + piece.Batch.Part, piece));
                }
        }
        // Equal shapes side by side are drawn by one call.
        pieces.Sort(static (a, b) => a.Shape.CompareTo(b.Shape));
        foreach (var (_, piece) in pieces)
        {
            var batch = piece.Batch;
            // A run needs only its first row and a count, as its records follow each other in the
            // stream.
            if (calls.Count > 0 && calls[^1] is var last && ReferenceEquals(last.Batch.Mesh, batch.Mesh) && last.Batch.Part == batch.Part)
                calls[^1] = last with { Count = last.Count + 1 };
            else
                calls.Add((batch, picture.Instances.Count, 1));
            picture.Instances.Add(in piece.Record);
        }
    }

    public override void DrawClear(Picture picture)
    {
        if (calls.Count == 0)
            return;
        Begin(picture.Canvas.Width, picture.Canvas.Height);
        var gl = Card.Gl;
        // Without the depth test, parts hidden behind walls get into the mask too.
        gl.Disable(EnableCap.DepthTest);
        gl.Disable(EnableCap.CullFace);
        Card.SetBlending(BlendMode.None);
        foreach (var (batch, row, count) in calls)
        {
            ShaderProgram.Get("lit", batch.IsSkinned ? "MASK SKINNED" : "MASK").Use().SetFirstRow(row);
            MeshBuffer.Of(batch.Mesh).Draw(batch.Part, count);
        }
        picture.BindCanvas();
        Card.Bind(Unit.SceneColor, TextureTarget.Texture2D, texture!.Id);
        Card.SetBlending(BlendMode.Alpha);
        var shader = ShaderProgram.Get("outline").Use();
        // Thickness grows with the height of the picture, but its factor stays at 0.75 below 810
        // pixels: 1.92 becomes 2.56 at 1440 and 1.44 at 720.
        shader.Set("pixel", new Vector4(1f / size.Width, 1f / size.Height, Outline.Thickness * MathF.Max(size.Height / 1080f, 0.75f), Outline.Fill * 0.4f));
        shader.Set("tint", (FrameLight.Linear(Outline.Color) * 1.3f) with { W = Outline.Intensity });
        Painter.DrawStrip(3);
        gl.Enable(EnableCap.DepthTest);
        // The mask took this unit, so the copy of the scene's colour is bound again for later
        // drawing.
        Card.Bind(Unit.SceneColor, TextureTarget.Texture2D, picture.Canvas.ColorCopy.Id);
    }

    private void Begin(int width, int height)
    {
        // Texture and framebuffer are made together, and again whenever the canvas changes its
        // size.
        if (frame is null || frame.IsLost || size != (width, height))
        {
            size = (width, height);
            texture = Targets.MakeTexture(width, height, InternalFormat.Rgba8);
            frame = Targets.MakeFramebuffer(texture);
        }
        Card.Gl.BindFramebuffer(FramebufferTarget.Framebuffer, frame.Id);
        Card.Gl.ClearColor(0, 0, 0, 0);
        Card.Gl.Clear(ClearBufferMask.ColorBufferBit);
    }
}
