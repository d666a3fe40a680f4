using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>The copy of a <see cref="Mesh"/> on the graphics card. All meshes have the same vertex layout, so that any shader draws any mesh.</summary>
internal sealed unsafe class MeshBuffer
{
    private const uint colorPlace = 3, traitsPlace = 10;
    private readonly CardObject array = new(CardThing.VertexArray), vertices = new(CardThing.Buffer), indices = new(CardThing.Buffer);
    private CardObject? rare;
    /// <summary>The data of a single white vertex. Meshes without colours or without traits use it for all their vertices.</summary>
    [ProcessWide]
    private static CardObject? white;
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
        gl.VertexAttribPointer(4, 4, VertexAttribPointerType.UnsignedByte, false, size, (void*)36);
        gl.VertexAttribPointer(5, 4, VertexAttribPointerType.UnsignedByte, true, size, (void*)40);
        foreach (var i in (ReadOnlySpan<uint>)[0, 1, 2, colorPlace, 4, 5, traitsPlace])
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

    /// <summary>
    /// Uploads a mesh into the existing buffers, since some meshes, such as those of bullet holes, change in every frame of a fight.
    /// </summary>
    private void Send(Mesh mesh)
    {
        (version, parts, indexCount) = (mesh.Version, mesh.Parts, mesh.Triangles.Length);
        var gl = Card.Gl;
        gl.BindVertexArray(array.Id);
        if (rare is not null || HasBoth(mesh) || mesh.Tangents.Length + mesh.Uvs2.Length + mesh.Uvs3.Length + mesh.Uvs4.Length > 0)
            SendRare(mesh);
        if (!HasBoth(mesh))
            PutWhite(mesh.Traits.Length > 0 ? colorPlace : traitsPlace);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertices.Id);
        Put(mesh.Traits.Length > 0 ? traitsPlace : colorPlace, sizeof(Vertex), 32);
        gl.BufferData(BufferTargetARB.ArrayBuffer, Pack(mesh), BufferUsageARB.StaticDraw);
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, indices.Id);
        gl.BufferData<int>(BufferTargetARB.ElementArrayBuffer, mesh.Triangles, BufferUsageARB.StaticDraw);
    }

    /// <summary>
    /// Whether a mesh has both colours and traits. Few meshes do, so one vertex attribute usually holds either of them; if there are both, the
    /// colours are sent with the rare data.
    /// </summary>
    private static bool HasBoth(Mesh mesh) => mesh.Colors.Length > 0 && mesh.Traits.Length > 0;

    private static void Put(uint place, int size, int offset, uint instances = 0)
    {
        Card.Gl.VertexAttribPointer(place, 4, VertexAttribPointerType.UnsignedByte, true, (uint)size, (void*)offset);
        Card.Gl.VertexAttribDivisor(place, instances);
    }

    private static void PutWhite(uint place)
    {
        if (white is null || white.IsLost)
        {
            white = new CardObject(CardThing.Buffer);
            Card.Gl.BindBuffer(BufferTargetARB.ArrayBuffer, white.Id);
            Card.Gl.BufferData<uint>(BufferTargetARB.ArrayBuffer, [uint.MaxValue], BufferUsageARB.StaticDraw);
        }
        Card.Gl.BindBuffer(BufferTargetARB.ArrayBuffer, white.Id);
        Put(place, sizeof(uint), 0, instances: int.MaxValue);
    }

    /// <summary>Uploads the vertex data that only few meshes have, in a separate buffer. For all other meshes, shaders read zeros.</summary>
    private void SendRare(Mesh mesh)
    {
        var gl = Card.Gl;
        rare ??= new CardObject(CardThing.Buffer);
        var list = new RareVertex[mesh.Positions.Length];
        for (var i = 0; i < list.Length; i++)
            list[i] = new RareVertex(At(mesh.Tangents, i), At(mesh.Uvs2, i), At(mesh.Uvs3, i), At(mesh.Uvs4, i), BytesOf(mesh.Colors, i));
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, rare.Id);
        gl.BufferData<RareVertex>(BufferTargetARB.ArrayBuffer, list, BufferUsageARB.StaticDraw);
        var size = (uint)sizeof(RareVertex);
        gl.VertexAttribPointer(6, 4, VertexAttribPointerType.Float, false, size, (void*)0);
        for (uint i = 7; i < 10; i++)
            gl.VertexAttribPointer(i, 2, VertexAttribPointerType.Float, false, size, (void*)(16 + (i - 7) * 8));
        for (uint i = 6; i < 10; i++)
            gl.EnableVertexAttribArray(i);
        if (HasBoth(mesh))
            Put(colorPlace, sizeof(RareVertex), 40);
    }

    private static T At<T>(T[] list, int index) where T : struct => index < list.Length ? list[index] : default;

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]      // otherwise so long a loop would be compiled again while it runs
    private static ReadOnlySpan<Vertex> Pack(Mesh mesh)
    {
        var count = mesh.Positions.Length;
        if (packed.Length < count)
            packed = new Vertex[count];
        for (var i = 0; i < count; i++)
        {
            ref var vertex = ref packed[i];
            vertex.Position = mesh.Positions[i];
            vertex.Normal = At(mesh.Normals, i);
            vertex.Uv = At(mesh.Uvs, i);
            vertex.Color = BytesOf(mesh.Traits.Length > 0 ? mesh.Traits : mesh.Colors, i);
            // Without weights all corners follow the first bone.
            (vertex.Bones, vertex.Weights) = (0, byte.MaxValue);
            if (i >= mesh.Bones.Length)
                continue;
            var bones = mesh.Bones[i];
            vertex.Bones = bones.Bone0 | (uint)bones.Bone1 << 8 | (uint)bones.Bone2 << 16 | (uint)bones.Bone3 << 24;
            vertex.Weights = Bytes(bones.Weights);
        }
        return packed.AsSpan(0, count);
    }

    private static uint BytesOf(Color[] colors, int index) => index < colors.Length ? Bytes(colors[index].ToVector()) : uint.MaxValue;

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

    private readonly record struct RareVertex(Vector4 Tangent, Vector2 Uv2, Vector2 Uv3, Vector2 Uv4, uint Color);
}
