/*
 * Allocates empty textures and joins them into framebuffers, such as the copies that
 * PictureBuffers makes for shaders to read. Textures are set up on the Upload unit, which leaves
 * those bound for drawing in place. Check examines whichever framebuffer is bound at that moment,
 * so it has to follow the attachments and come before another framebuffer is bound.
 */
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>Makes textures that the renderer can draw into, and their framebuffers.</summary>
internal static unsafe class Targets
{
    public static CardObject MakeTexture(int width, int height, InternalFormat format)
    {
        var gl = Card.Gl;
        var texture = new CardObject(CardThing.Texture);
        // Only this format takes the depth path; all others are set up as colour.
        var isDepth = format == InternalFormat.DepthComponent24;
        Card.Bind(Unit.Upload, TextureTarget.Texture2D, texture.Id);
        // Null reserves storage without filling it. OpenGL still rejects a depth texture whose
        // pixel format is not a depth format.
        gl.TexImage2D(TextureTarget.Texture2D, 0, format, (uint)width, (uint)height, 0, isDepth ? PixelFormat.DepthComponent : PixelFormat.Rgba,
            isDepth ? PixelType.UnsignedInt : PixelType.UnsignedByte, null);
        var filter = (int)(isDepth ? GLEnum.Nearest : GLEnum.Linear);
        // Only level 0 exists, while OpenGL's default minifying filter expects mipmaps and would
        // leave the texture incomplete.
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, filter);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, filter);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, (int)GLEnum.ClampToEdge);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, (int)GLEnum.ClampToEdge);
        return texture;
    }

    /// <summary>Makes several depth textures of one size. Shaders ask them whether a point lies behind what is drawn there.</summary>
    public static CardObject MakeDepthLayers(int side, int count)
    {
        const TextureTarget target = TextureTarget.Texture2DArray;
        var gl = Card.Gl;
        var texture = new CardObject(CardThing.Texture);
        Card.Bind(Unit.Upload, target, texture.Id);
        gl.TexImage3D(target, 0, InternalFormat.DepthComponent24, (uint)side, (uint)side, (uint)count, 0, PixelFormat.DepthComponent, PixelType.UnsignedInt, null);
        gl.TexParameter(target, TextureParameterName.TextureMinFilter, (int)GLEnum.Linear);
        gl.TexParameter(target, TextureParameterName.TextureMagFilter, (int)GLEnum.Linear);
        gl.TexParameter(target, TextureParameterName.TextureWrapS, (int)GLEnum.ClampToEdge);
        gl.TexParameter(target, TextureParameterName.TextureWrapT, (int)GLEnum.ClampToEdge);
        // A lookup now yields the result of a comparison instead of the depth: with 0.5 stored, a
        // reference of 0.4 gives 1 and 0.6 gives 0. Linear filtering blends the results of
        // neighbouring texels.
        gl.TexParameter(target, TextureParameterName.TextureCompareMode, (int)GLEnum.CompareRefToTexture);
        gl.TexParameter(target, TextureParameterName.TextureCompareFunc, (int)GLEnum.Lequal);
        return texture;
    }

    /// <summary>
    /// Leaves the new framebuffer bound, so callers must bind their own again before drawing
    /// elsewhere. Without a depth texture, nothing drawn into it is depth-tested.
    /// </summary>
    public static CardObject MakeFramebuffer(CardObject color, CardObject? depth = null)
    {
        var gl = Card.Gl;
        var frame = new CardObject(CardThing.Framebuffer);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, frame.Id);
        gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, color.Id, 0);
        if (depth is not null)
            gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.DepthAttachment, TextureTarget.Texture2D, depth.Id, 0);
        Check("texture");
        return frame;
    }

    public static void Check(string what)
    {
        if (Card.Gl.CheckFramebufferStatus(FramebufferTarget.Framebuffer) is var status and not GLEnum.FramebufferComplete)
            throw new InvalidOperationException($"the card cannot paint into this {what}: {status}");
    }
}
