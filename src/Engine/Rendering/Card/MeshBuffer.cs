using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>The copy of a <see cref="Mesh"/> on the graphics card. All meshes have the same vertex layout, so that any shader draws any mesh.</summary>
internal sealed unsafe class MeshBuffer
{
    private readonly CardObject array = new(CardThing.VertexArray), vertices = new(CardThing.Buffer), indices = new(CardThing.Buffer);
    [ProcessWide]
    private static Vertex[] packed = [];
    private int version;
    private int[] parts = [];
    private int indexCount;

    private MeshBuffer(Mesh mesh)
    {
        Send(mesh);
        var gl = Card.Gl;
        var size = (uint)sizeof(Vertex);
        gl.VertexAttribPointer(0, 3, VertexAttribPointerType.Float, false, size, (void*)0);
        gl.VertexAttribPointer(1, 3, VertexAttribPointerType.Float, false, size, (void*)12);
        gl.VertexAttribPointer(2, 2, VertexAttribPointerType.Float, false, size, (void*)24);
        gl.VertexAttribPointer(3, 4, VertexAttribPointerType.UnsignedByte, true, size, (void*)32);
        gl.VertexAttribPointer(4, 4, VertexAttribPointerType.UnsignedByte, false, size, (void*)36);
        gl.VertexAttribPointer(5, 4, VertexAttribPointerType.UnsignedByte, true, size, (void*)40);
        for (uint i = 0; i < 6; i++)
            gl.EnableVertexAttribArray(i);
    }

    /// <summary>The up-to-date copy of a mesh.</summary>
    public static MeshBuffer Of(Mesh mesh)
    {
        if (mesh.OnCard is not { } buffer || buffer.array.IsLost)
            mesh.OnCard = buffer = new MeshBuffer(mesh);
        else if (buffer.version != mesh.Version)
            buffer.Send(mesh);
        return buffer;
    }

    public void Draw(int part, int instances)
    {
        var first = parts[part];
        var count = (part + 1 < parts.Length ? parts[part + 1] : indexCount) - first;
        if (count <= 0 || instances <= 0)
            return;
        Card.Gl.BindVertexArray(array.Id);
        Card.Gl.DrawElementsInstanced(PrimitiveType.Triangles, (uint)count, DrawElementsType.UnsignedInt, (void*)(first * 4), (uint)instances);
        Card.DrawCalls++;
    }

    /// <summary>Marks on walls change in every frame of a fight, so nothing is made anew for it.</summary>
    private void Send(Mesh mesh)
    {
        (version, parts, indexCount) = (mesh.Version, mesh.Parts, mesh.Triangles.Length);
        var gl = Card.Gl;
        gl.BindVertexArray(array.Id);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertices.Id);
        gl.BufferData(BufferTargetARB.ArrayBuffer, Pack(mesh), BufferUsageARB.StaticDraw);
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, indices.Id);
        gl.BufferData<int>(BufferTargetARB.ElementArrayBuffer, mesh.Triangles, BufferUsageARB.StaticDraw);
    }

    private static ReadOnlySpan<Vertex> Pack(Mesh mesh)
    {
        var count = mesh.Positions.Length;
        if (packed.Length < count)
            packed = new Vertex[count];
        for (var i = 0; i < count; i++)
        {
            ref var vertex = ref packed[i];
            vertex.Position = mesh.Positions[i];
            vertex.Normal = i < mesh.Normals.Length ? mesh.Normals[i] : default;
            vertex.Uv = i < mesh.Uvs.Length ? mesh.Uvs[i] : default;
            vertex.Color = i < mesh.Colors.Length ? Bytes(mesh.Colors[i].ToVector()) : uint.MaxValue;
            (vertex.Bones, vertex.Weights) = (0, 0);
            if (i >= mesh.Bones.Length)
                continue;
            var bones = mesh.Bones[i];
            vertex.Bones = bones.Bone0 | (uint)bones.Bone1 << 8 | (uint)bones.Bone2 << 16 | (uint)bones.Bone3 << 24;
            vertex.Weights = Bytes(bones.Weights);
        }
        return packed.AsSpan(0, count);
    }

    private static uint Bytes(Vector4 v)
    {
        v = Vector4.Clamp(v, Vector4.Zero, Vector4.One) * 255 + new Vector4(0.5f);
        return (uint)v.X | (uint)v.Y << 8 | (uint)v.Z << 16 | (uint)v.W << 24;
    }

    [StructLayout(LayoutKind.Sequential, Pack = 4)]
    private struct Vertex
    {
        public Vector3 Position, Normal;
        public Vector2 Uv;
        public uint Color, Bones, Weights;
    }
}
