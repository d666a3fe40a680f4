using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>The values that all shaders get for one camera's picture, as a uniform buffer. frame.glsl has the same fields.</summary>
[StructLayout(LayoutKind.Sequential)]
internal struct FrameConstants
{
    public const int MaxLamps = 32;

    public Matrix4x4 ViewProjection;
    public Matrix4x4 Cascade0, Cascade1, Cascade2;
    public Vector4 CascadeEnds, Eye, Ahead, Sun, SunColor, LightAbove, LightAround, LightBelow, Fog, FogShape, SkyTop, SkyGround, Wind, DepthShape, Screen;
    public LampNumberList LampLayers;
    /// <summary>
    /// For each lamp, the number of the texture in <see cref="Engine.LampWalls"/> that says where walls block its light; −1 for a lamp that
    /// shines through everything.
    /// </summary>
    public LampNumberList LampWalls;
    public LampList Lamps;

    public readonly void Send(ref CardObject? buffer)
    {
        var gl = Card.Gl;
        if (buffer is null || buffer.IsLost)
            buffer = new CardObject(CardThing.Buffer);
        gl.BindBuffer(BufferTargetARB.UniformBuffer, buffer.Id);
        gl.BufferData(BufferTargetARB.UniformBuffer, (nuint)Unsafe.SizeOf<FrameConstants>(), in this, BufferUsageARB.StreamDraw);
        gl.BindBufferBase(BufferTargetARB.UniformBuffer, 0, buffer.Id);
    }

    public struct Lamp
    {
        public Vector4 Place, Color, Direction;
    }

    [InlineArray(MaxLamps)]
    public struct LampNumberList
    {
        private int first;
    }

    [InlineArray(MaxLamps)]
    public struct LampList
    {
        private Lamp first;
    }
}
