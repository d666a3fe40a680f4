using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>
/// A buffer of rows of four numbers that shaders read by index: positions and colours of instances, bones and particles. It is filled anew for each
/// camera and uploaded all at once, so that the number of calls does not grow with the number of instances.
/// </summary>
internal sealed class RecordStream
{
    private Vector4[] rows = new Vector4[1024];
    private CardObject? buffer, texture;

    public int Count { get; private set; }

    public void Clear() => Count = 0;

    /// <summary>Adds rows and returns them for the caller to fill in, which must happen before the next call.</summary>
    public Span<Vector4> Add(int count)
    {
        if (Count + count > rows.Length)
            Array.Resize(ref rows, Math.Max(rows.Length * 2, Count + count));
        Count += count;
        return rows.AsSpan(Count - count, count);
    }

    public Span<Vector4> At(int first, int count) => rows.AsSpan(first, count);

    public void Add<T>(in T record) where T : unmanaged =>
        MemoryMarshal.Write(MemoryMarshal.AsBytes(Add(Unsafe.SizeOf<T>() / 16)), in record);

    public void Send(int unit)
    {
        var gl = Card.Gl;
        if (buffer is null || texture is null || buffer.IsLost)
        {
            buffer = new CardObject(CardThing.Buffer);
            texture = new CardObject(CardThing.Texture);
        }
        gl.BindBuffer(BufferTargetARB.TextureBuffer, buffer.Id);
        gl.BufferData<Vector4>(BufferTargetARB.TextureBuffer, rows.AsSpan(0, Math.Max(Count, 1)), BufferUsageARB.StreamDraw);
        Card.Bind(unit, TextureTarget.TextureBuffer, texture.Id);
        gl.TexBuffer(TextureTarget.TextureBuffer, SizedInternalFormat.Rgba32f, buffer.Id);
    }
}
