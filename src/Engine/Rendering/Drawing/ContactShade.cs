using Silk.NET.OpenGL;

namespace Engine;

/// <summary>Darkens corners and the ground under things, so that they stand on it (ambient occlusion).</summary>
internal sealed class ContactShade
{
    private CardObject? texture, frame;
    private (int Width, int Height) size;

    /// <summary>
    /// Darkens the picture. This must happen after all opaque objects, when their depth has been copied, and before the transparent ones.
    /// </summary>
    public void Draw(Picture picture)
    {
        var gl = Card.Gl;
        var half = ((picture.Canvas.Width + 1) / 2, (picture.Canvas.Height + 1) / 2);
        if (frame is null || frame.IsLost || size != half)
        {
            size = half;
            texture = Targets.MakeTexture(size.Width, size.Height, InternalFormat.Rgba8);
            frame = Targets.MakeFramebuffer(texture);
        }
        gl.Disable(EnableCap.DepthTest);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, frame.Id);
        gl.Viewport(0, 0, (uint)size.Width, (uint)size.Height);
        ShaderProgram.Get("contact", "FIND").Use();
        Painter.DrawStrip(3);

        picture.BindCanvas();
        Card.Bind(Unit.SceneColor, TextureTarget.Texture2D, texture!.Id);
        gl.Enable(EnableCap.Blend);
        gl.BlendFuncSeparate(BlendingFactor.Zero, BlendingFactor.SrcColor, BlendingFactor.Zero, BlendingFactor.One);
        ShaderProgram.Get("contact").Use();
        Painter.DrawStrip(3);
        Card.SetBlending(BlendMode.None);
        Card.Bind(Unit.SceneColor, TextureTarget.Texture2D, picture.Canvas.ColorCopy.Id);
        gl.Enable(EnableCap.DepthTest);
    }
}
