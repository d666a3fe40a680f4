using Silk.NET.OpenGL;

namespace Engine;

/// <summary>
/// The framebuffers that cameras draw into. Colours in them can be brighter than white. They have several samples for each pixel if the graphics
/// card supports it. Their content is copied to plain textures for shaders that read what was drawn before them, such as water, smoke near walls,
/// and the final effects.
/// </summary>
internal sealed class PictureBuffers
{
    private CardObject? painted, color, depth, copy;
    private int samples;

    public int Width { get; private set; }
    public int Height { get; private set; }
    public CardObject ColorCopy { get; private set; } = null!;
    public CardObject DepthCopy { get; private set; } = null!;
    /// <summary>
    /// Darkens the corners of rooms and the ground under objects. This and <see cref="Finish"/> have textures as large as the framebuffers,
    /// so each set of framebuffers has its own.
    /// </summary>
    public ContactShade ContactShade { get; } = new();
    public Finish Finish { get; } = new();

    public void Prepare(int width, int height)
    {
        if (painted is { IsLost: false } && (width, height, Quality.Samples) == (Width, Height, samples))
            return;
        (Width, Height, samples) = (width, height, Quality.Samples);
        var gl = Card.Gl;
        (color, depth) = (new CardObject(CardThing.Renderbuffer), new CardObject(CardThing.Renderbuffer));
        Store(color, InternalFormat.Rgba16f);
        Store(depth, InternalFormat.DepthComponent24);
        painted = new CardObject(CardThing.Framebuffer);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, painted.Id);
        gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, RenderbufferTarget.Renderbuffer, color.Id);
        gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, FramebufferAttachment.DepthAttachment, RenderbufferTarget.Renderbuffer, depth.Id);
        Targets.Check("canvas");
        ColorCopy = Targets.MakeTexture(width, height, InternalFormat.Rgba16f);
        DepthCopy = Targets.MakeTexture(width, height, InternalFormat.DepthComponent24);
        copy = Targets.MakeFramebuffer(ColorCopy, DepthCopy);

        void Store(CardObject buffer, InternalFormat format)
        {
            gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, buffer.Id);
            if (samples > 0)
                gl.RenderbufferStorageMultisample(RenderbufferTarget.Renderbuffer, (uint)samples, format, (uint)width, (uint)height);
            else
                gl.RenderbufferStorage(RenderbufferTarget.Renderbuffer, format, (uint)width, (uint)height);
        }
    }

    public void Bind() => Card.Gl.BindFramebuffer(FramebufferTarget.Framebuffer, painted!.Id);

    /// <summary>Copies what has been drawn so far to the plain textures. Drawing then continues.</summary>
    public void Copy(bool withDepth)
    {
        var gl = Card.Gl;
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, painted!.Id);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, copy!.Id);
        var what = withDepth ? ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit : ClearBufferMask.ColorBufferBit;
        gl.BlitFramebuffer(0, 0, Width, Height, 0, 0, Width, Height, what, BlitFramebufferFilter.Nearest);
        Bind();
    }
}
