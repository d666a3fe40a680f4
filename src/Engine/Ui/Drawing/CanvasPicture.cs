/*
 * Turns the shown widgets of a canvas into vertices, keeps them in one buffer and draws them batch
 * by batch. Update must run before Draw: it makes the buffer for the current GL if needed and
 * paints again when the content, a material or the glyph atlas has changed. Draw walks the batches
 * in order and hands nested canvases to ScreenPainter, so that they appear at their place between
 * the others.
 */
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>The triangles of one canvas on the graphics card. They are uploaded again only when something in the canvas has changed.</summary>
internal sealed unsafe class CanvasPicture(Canvas canvas)
{
    private readonly ScreenMesh mesh = new();
    private GL? card;
    private uint array, buffer;
    private readonly List<Material> materials = [];
    private int version = -1, generation = -1, materialVersions;

    public void Update(GL gl)
    {
        var contents = canvas.Contents;
        if (!ReferenceEquals(gl, card))
            Make(gl);
        if (materialVersions != SumOfMaterials())
            version = -1;
        // Painting may fill the atlas of glyphs, and then those painted before have lost their places: all is painted once more.
        for (var round = 0; round < 3 && (version != contents.Version || generation != GlyphAtlas.Generation); round++)
        {
            (version, generation) = (contents.Version, GlyphAtlas.Generation);
            // Both numbers are taken before painting, so an atlas renewed meanwhile makes the loop
            // run again. After three rounds the last result is used, and the next Update tries
            // again.
            Paint(contents);
            gl.BindBuffer(BufferTargetARB.ArrayBuffer, buffer);
            gl.BufferData(BufferTargetARB.ArrayBuffer, mesh.Vertices, BufferUsageARB.StreamDraw);
        }
    }

    public void Draw(GL gl)
    {
        var batches = mesh.Batches;
        for (var i = 0; i < batches.Length; i++)
        {
            var batch = batches[i];
            if (batch.Nested is { IsAlive: true } nested)
            {
                ScreenPainter.Draw(gl, nested);
                continue;
            }
            var end = i + 1 < batches.Length ? batches[i + 1].First : mesh.Vertices.Length;
            if (end == batch.First)
                continue;
            // Bound for each batch, since a nested canvas drawn in between can bind an array of
            // its own.
            gl.BindVertexArray(array);
            ScreenPainter.Prepare(gl, batch, end);
            // Four vertices make a quad, drawn with six indices: vertices 8 to 19 need 12 / 4 * 6
            // = 18 indices, starting at index 12, which is byte 48.
            gl.DrawElements(PrimitiveType.Triangles, (uint)((end - batch.First) / 4 * 6), DrawElementsType.UnsignedInt, (void*)(batch.First / 4 * 6 * sizeof(uint)));
        }
    }

    public void Forget()
    {
        // The names belong to the context that made them; in another one they could denote other
        // objects.
        if (card is null || !ReferenceEquals(card, Window.Gl))
            return;
        card.DeleteVertexArray(array);
        card.DeleteBuffer(buffer);
        card = null;
    }

    /// <summary>A checksum that changes whenever one of the canvas's materials changes.</summary>
    private int SumOfMaterials()
    {
        var sum = 0;
        foreach (var material in materials)
            sum += material.Version;
        return sum;
    }

    private void Paint(CanvasContent contents)
    {
        mesh.Clear();
        materials.Clear();
        foreach (ref readonly var widget in contents.Shown)
        {
            if (widget.Nested is { IsAlive: true } nested)
            {
                mesh.AddNested(nested);
                continue;
            }
            var graphic = widget.Graphic!;
            // Noted before the tests below, so that a change in the material of a skipped graphic
            // still causes repainting.
            if (graphic.Material is { } material)
                materials.Add(material);
            if (widget.Alpha * graphic.Opacity <= 0.002f || widget.Clip.Width <= 0 || widget.Clip.Height <= 0)
                continue;
            var rect = (RectTransform)graphic.Transform.Watcher!;
            if (!contents.BoundsOf(rect).Overlaps(widget.Clip) && graphic is not Text)
                continue;
            var placement = contents.PlacementOf(graphic.Transform);
            // Canvases in the world are seen from any distance: their glyphs are drawn large and scaled down.
            var scale = contents.IsInWorld ? 2 : new Vector2(placement.M11, placement.M12).Length();
            // On a screen canvas the scale is the length of the matrix's first row, which turning
            // does not change: (0, 1.5) gives 1.5.
            mesh.Begin(placement, widget.Clip, widget.Alpha, scale);
            graphic.Paint(mesh, rect.Rect);
        }
        materialVersions = SumOfMaterials();
    }

    private void Make(GL gl)
    {
        card = gl;
        version = -1;
        array = gl.GenVertexArray();
        buffer = gl.GenBuffer();
        gl.BindVertexArray(array);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, buffer);
        ScreenPainter.BindIndices(gl);
        uint at = 0;
        // The vertex array records this layout, which must match ScreenVertex: floats at offsets
        // 0, 8, 16, 24 and 32, then four bytes at 48, read as 0 to 1.
        foreach (var (index, count) in new[] { (0u, 2), (1u, 2), (2u, 2), (3u, 2), (4u, 4) })
        {
            gl.EnableVertexAttribArray(index);
            gl.VertexAttribPointer(index, count, VertexAttribPointerType.Float, false, (uint)sizeof(ScreenVertex), (void*)at);
            at += (uint)count * sizeof(float);
        }
        gl.EnableVertexAttribArray(5);
        gl.VertexAttribPointer(5, 4, VertexAttribPointerType.UnsignedByte, true, (uint)sizeof(ScreenVertex), (void*)at);
        gl.BindVertexArray(0);
    }
}
