using Silk.NET.OpenGL;

namespace Engine;

/// <summary>A texture that cameras draw into. <see cref="ReadBack"/> copies what they have drawn into its pixels.</summary>
public sealed class RenderTexture(int width, int height) : Texture(width, height, [])
{
    private CardObject? color, frame;

    public override uint Handle
    {
        get
        {
            Prepare();
            return color!.Id;
        }
    }

    internal uint Framebuffer
    {
        get
        {
            Prepare();
            return frame!.Id;
        }
    }

    /// <summary>Copies what was drawn from the graphics card into the pixels. Without a graphics card they are all transparent black.</summary>
    public void ReadBack()
    {
        if (Pixels.Length == 0)
            Pixels = new byte[Width * Height * 4];
        if (!Card.IsThere())
            return;
        var gl = Card.Gl;
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, Framebuffer);
        gl.ReadPixels<byte>(0, 0, (uint)Width, (uint)Height, PixelFormat.Rgba, PixelType.UnsignedByte, Pixels);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
    }

    /// <summary>
    /// Makes smaller copies (mipmaps) of a texture that is shown much smaller than it is: otherwise its small details would flicker.
    /// </summary>
    public void MakeSmallCopies()
    {
        if (!Card.IsThere())
            return;
        Card.Bind(Unit.Upload, TextureTarget.Texture2D, Handle);
        Card.Gl.GenerateMipmap(TextureTarget.Texture2D);
        SetSampling(TextureTarget.Texture2D, smooth: true, repeats: false, mipmaps: true);
        Card.Gl.TexParameter(TextureTarget.Texture2D, GLEnum.TextureLodBias, -0.5f);       // as sharp as it can be without specks
    }

    private void Prepare()
    {
        if (frame is { IsLost: false })
            return;
        if (!Card.IsThere())
            throw new InvalidOperationException($"{Name}: no window is open");
        // What is bound now is put back at the end, as something else may be in the middle of drawing.
        var gl = Card.Gl;
        var (unit, before) = (gl.GetInteger(GLEnum.ActiveTexture), gl.GetInteger(GLEnum.DrawFramebufferBinding));
        color = Targets.MakeTexture(Width, Height, InternalFormat.Rgba8);
        frame = Targets.MakeFramebuffer(color);
        gl.ClearColor(0, 0, 0, 0);
        gl.Clear(ClearBufferMask.ColorBufferBit);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, (uint)before);
        gl.ActiveTexture((TextureUnit)unit);
    }
}
