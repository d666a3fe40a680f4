using System.Collections.Concurrent;
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>
/// How new colours are blended with those behind them. Premultiplied colours can both add light and cover, so that fire and smoke can be drawn in
/// one call.
/// </summary>
internal enum BlendMode { None, Alpha, Premultiplied }

/// <summary>
/// The graphics card as the renderer sees it. When a graphics context is lost or replaced, <see cref="Generation"/> rises, and every buffer,
/// texture and shader is created again from its data when it is next used.
/// </summary>
internal static class Card
{
    private static readonly ConcurrentQueue<(CardThing Thing, uint Id, int Generation)> unused = new();
    private static GL? current;

    public static GL Gl => current!;

    /// <summary>How many graphics contexts there have been. Buffers and textures of older ones are lost.</summary>
    public static int Generation { get; private set; }

    /// <summary>
    /// Whether everything is drawn by the processor instead of a graphics card. Effects that take time for each pixel are then left out.
    /// </summary>
    public static bool IsSlow { get => field && Window.Gl is not null; private set; }

    /// <summary>How many draw calls were made since the start of the frame.</summary>
    public static int DrawCalls { get; set; }

    /// <summary>Whether there is a graphics card. Must be called before any other method.</summary>
    public static bool IsThere()
    {
        if (Window.Gl is not { } gl)
            return false;
        if (!ReferenceEquals(gl, current))
        {
            current = gl;
            Generation++;
            var name = gl.GetStringS(StringName.Renderer) ?? "";
            IsSlow = name.Contains("llvmpipe") || name.Contains("softpipe") || name.Contains("SwiftShader");
        }
        return true;
    }

    public static void Discard(CardThing thing, uint id, int generation) => unused.Enqueue((thing, id, generation));

    /// <summary>
    /// Deletes buffers, textures and the like that are no longer used. Finalizers only put them on a list, because they run on a thread that cannot
    /// use OpenGL.
    /// </summary>
    public static void DeleteUnused()
    {
        while (unused.TryDequeue(out var old))
        {
            if (old.Generation != Generation)
                continue;
            switch (old.Thing)
            {
                case CardThing.Buffer: Gl.DeleteBuffer(old.Id); break;
                case CardThing.Texture: Gl.DeleteTexture(old.Id); break;
                case CardThing.VertexArray: Gl.DeleteVertexArray(old.Id); break;
                case CardThing.Framebuffer: Gl.DeleteFramebuffer(old.Id); break;
                case CardThing.Renderbuffer: Gl.DeleteRenderbuffer(old.Id); break;
                case CardThing.Program: Gl.DeleteProgram(old.Id); break;
            }
        }
    }

    public static void SetBlending(BlendMode mode)
    {
        if (mode == BlendMode.None)
        {
            Gl.Disable(EnableCap.Blend);
            return;
        }
        Gl.Enable(EnableCap.Blend);
        Gl.BlendFuncSeparate(mode == BlendMode.Alpha ? BlendingFactor.SrcAlpha : BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha,
            BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
    }

    public static void Bind(int unit, TextureTarget target, uint texture)
    {
        Gl.ActiveTexture(TextureUnit.Texture0 + unit);
        Gl.BindTexture(target, texture);
    }

    [ResetsStatics]
    private static void Reset() => DrawCalls = 0;
}
