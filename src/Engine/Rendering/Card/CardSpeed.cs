using System.Diagnostics;
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>Measures how fast this machine draws, unseen by the player.</summary>
public static class CardSpeed
{
    /// <summary>
    /// Side of the hidden framebuffer in pixels, and balls in each draw call. These have some eight thousand triangles together, as a
    /// vehicle has.
    /// </summary>
    private const int side = 512, balls = 40;
    private static CardObject? color, depth, frame;

    /// <summary>
    /// Draws the hidden picture with this many draw calls. Returns how many milliseconds that took, or null without a graphics card.
    /// </summary>
    public static double? Draw(int calls)
    {
        if (!Card.IsThere())
            return null;
        var gl = Card.Gl;
        if (frame is null || frame.IsLost)
        {
            (color, depth) = (Targets.MakeTexture(side, side, InternalFormat.Rgba8), Targets.MakeTexture(side, side, InternalFormat.DepthComponent24));
            frame = Targets.MakeFramebuffer(color, depth);
        }
        ShaderProgram.ForgetUse();
        ShaderProgram.Get("speed").Use();
        var buffer = MeshBuffer.Of(Shapes.Ball);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, frame.Id);
        gl.Viewport(0, 0, side, side);
        gl.Enable(EnableCap.DepthTest);
        gl.Clear(ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit);
        gl.Finish();
        var begin = Stopwatch.GetTimestamp();
        for (var i = 0; i < calls; i++)
            buffer.Draw(0, balls);
        gl.Finish();
        var taken = Stopwatch.GetElapsedTime(begin).TotalMilliseconds;
        Painter.EndCard();
        return taken;
    }

    [ResetsStatics]
    private static void Reset() => color = depth = frame = null;
}
