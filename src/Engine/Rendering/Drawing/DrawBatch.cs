using System.Buffers;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>The position and the colour of one instance as shaders read them, see instance.glsl.</summary>
internal struct InstanceRecord
{
    public Vector4 X, Y, Z, Color;
    /// <summary>
    /// Four further values: the layer, the first row of the bones, 1 when shadows fall on the instance, and a body's
    /// <see cref="SkinnedRenderer.Dress"/>.
    /// </summary>
    public Vector4 More;

    /// <summary>How many rows of a <see cref="RecordStream"/> an instance takes.</summary>
    public const int Rows = 5;

    public void Place(in Matrix4x4 m)
    {
        var turned = Matrix4x4.Transpose(m);
        (X, Y, Z) = (turned.X, turned.Y, turned.Z);
    }
}

/// <summary>
/// What decides quickly whether an instance is drawn: its bounding sphere, its layer, and the distances between which it is seen.
/// </summary>
internal struct InstanceState
{
    public Vector4 Sphere;
    public uint Layer;
    /// <summary>Squares of the distances between which this level of detail is drawn.</summary>
    public float From, To;
    public bool IsShown, ThrowsShadow;
}

/// <summary>One instance in a <see cref="DrawBatch"/>; it knows its row there.</summary>
internal sealed class Piece
{
    private const int mostSpare = 4096;
    private static readonly Stack<Piece> spare = [];

    public DrawBatch Batch { get; private set; } = null!;
    public Renderer? Owner { get; private set; }
    public int Row { get; set; }

    public ref InstanceRecord Record => ref Batch.Records[Row];

    /// <summary>What decides whether the instance is drawn. Whoever asks for this may change it, so the instance counts as changed.</summary>
    public ref InstanceState State
    {
        get
        {
            Batch.Stir(Row);
            return ref Batch.States[Row];
        }
    }

    public void Place(in Matrix4x4 place)
    {
        Record.Place(place);
        var bounds = Batch.Mesh.Bounds.Transformed(place);
        State.Sphere = new Vector4(bounds.Center, bounds.Extents.Length());
    }

    /// <summary>Makes a piece, or takes one from the pool: weapons and bodies come and go all the time in a battle.</summary>
    public static Piece Make(DrawBatch batch, Renderer? owner, int row)
    {
        var piece = spare.TryPop(out var used) ? used : new Piece();
        (piece.Batch, piece.Owner, piece.Row) = (batch, owner, row);
        return piece;
    }

    /// <summary>Returns the piece to the pool. Nobody may keep a reference to it any more.</summary>
    public void LetGo()
    {
        (Batch, Owner) = (null!, null);
        if (spare.Count < mostSpare)
            spare.Push(this);
    }

    [ResetsStatics]
    private static void Reset() => spare.Clear();
}

/// <summary>All instances of one part of a mesh with one material. They are drawn in one call, however many there are.</summary>
internal sealed class DrawBatch(Mesh mesh, int part, Material material, bool isSkinned, bool isMirrored)
{
    private Piece[] pieces = ArrayPool<Piece>.Shared.Rent(4);
    private ShaderProgram? program, shadowProgram;
    private int programVersion = -1;
    private bool programsAreSoft;
    private uint layers;
    public InstanceRecord[] Records = ArrayPool<InstanceRecord>.Shared.Rent(4);
    public InstanceState[] States = ArrayPool<InstanceState>.Shared.Rent(4);
    private RestingRows[] resting = new RestingRows[1];

    public Mesh Mesh { get; private set; } = mesh;
    public int Part { get; } = part;
    public Material Material { get; private set; } = material;
    public bool IsSkinned { get; } = isSkinned;
    /// <summary>Whether a negative scale turns the instances inside out, so that their triangles run the other way round.</summary>
    public bool IsMirrored { get; } = isMirrored;
    public int Count { get; private set; }
    /// <summary>All layers in which any of the instances has ever been.</summary>
    public uint Layers => layers;

    /// <summary>The shader with the features that this batch needs.</summary>
    public ShaderProgram Program(bool forShadow)
    {
        if (programVersion != Material.Version || programsAreSoft != Quality.SoftShadows)
        {
            (programVersion, programsAreSoft) = (Material.Version, Quality.SoftShadows);
            shadowProgram = program = null;
        }
        ref var known = ref forShadow ? ref shadowProgram : ref program;
        if (known is null || known.IsLost)
            known = ShaderProgram.ForMesh(Material.Shader, $"{Material.Features}{(IsSkinned ? " SKINNED" : "")}{(forShadow ? " DEPTH" : programsAreSoft ? " SOFT" : "")}");
        return known;
    }

    /// <summary>Notes that one of the instances is in this layer now. Any thread may call this.</summary>
    public void Enter(uint layer)
    {
        if ((layers & layer) != 0)
            return;
        Interlocked.Or(ref layers, layer);
        DrawBatches.Disorder();
    }

    /// <summary>Notes that an instance changes. Any thread may call this.</summary>
    public void Stir(int row) => resting[row / RestingRows.Most].Stir();

    public Piece Add(Renderer? owner)
    {
        if (Count == pieces.Length)
        {
            Grow(ref pieces);
            Grow(ref Records);
            Grow(ref States);
        }
        if (Count == resting.Length * RestingRows.Most)
            Array.Resize(ref resting, resting.Length * 2);
        Stir(Count);
        States[Count] = new InstanceState { To = float.MaxValue, IsShown = true, ThrowsShadow = true };
        return pieces[Count] = Piece.Make(this, owner, Count++);
    }

    public void Remove(Piece piece)
    {
        var last = --Count;
        pieces[piece.Row] = pieces[last];
        pieces[piece.Row].Row = piece.Row;
        Records[piece.Row] = Records[last];
        States[piece.Row] = States[last];
        Stir(piece.Row);
        pieces[last] = null!;
        piece.LetGo();
    }

    /// <summary>
    /// Gives the arrays back to their pool when the last piece has gone. What still refers to the batch, such as the lists of the last
    /// frame, then keeps nothing but an empty batch alive.
    /// </summary>
    public void LetGo()
    {
        ArrayPool<Piece>.Shared.Return(pieces);
        ArrayPool<InstanceRecord>.Shared.Return(Records);
        ArrayPool<InstanceState>.Shared.Return(States);
        (pieces, Records, States) = ([], [], []);
        (Mesh, Material) = (null!, null!);
    }

    public void CollectOwners(List<(Renderer, bool)> into, bool haveOtherParts)
    {
        foreach (var piece in pieces.AsSpan(0, Count))
            if (piece.Owner is { IsAlive: true } owner)
                into.Add((owner, haveOtherParts));
    }

    private void Grow<T>(ref T[] array)
    {
        var larger = ArrayPool<T>.Shared.Rent(Count * 2);
        array.AsSpan(0, Count).CopyTo(larger);
        ArrayPool<T>.Shared.Return(array, clearArray: !typeof(T).IsValueType);
        array = larger;
    }

    /// <summary>
    /// Finds the instances that the camera sees and those that each shadow map sees, and adds their rows to the lists. An instance that looks
    /// too small from the camera is left out of the shadow maps, too.
    /// </summary>
    public void Look(Picture picture, int shadows, List<int>[] seen)
    {
        for (var first = 0; first < Count; first += RestingRows.Most)
        {
            var end = Math.Min(first + RestingRows.Most, Count);
            if (resting[first / RestingRows.Most].MayBeSeen(picture, States.AsSpan(first..end)))
                Look(picture, shadows, seen, first, end);
        }
    }

    private void Look(Picture picture, int shadows, List<int>[] seen, int from, int to)
    {
        ref readonly var camera = ref picture.View;
        for (var i = from; i < to; i++)
        {
            ref readonly var state = ref States[i];
            if ((state.Layer & camera.Layers) == 0)
                continue;
            var distance = Vector3.DistanceSquared(camera.Eye, state.Sphere.AsVector3());
            if (camera.IsTooSmall(state.Sphere.W, distance))
                continue;
            if (state.IsShown && IsSeen(camera, state, distance))
                seen[0].Add(i);
            if (state.ThrowsShadow)
                for (var shadow = 0; shadow < shadows; shadow++)
                    if (IsSeen(picture.Shadows.Views[shadow], state, distance))
                        seen[shadow + 1].Add(i);
        }
    }

    /// <summary>Makes room for the bones of the body in this row.</summary>
    public void FindBones(int row, BoneStream bones)
    {
        if (pieces[row].Owner is SkinnedRenderer { IsAlive: true } body)
            Records[row].More.Y = bones.RowOf(body);
    }

    /// <summary>Writes an instance into the stream for the shaders. Any thread may call this.</summary>
    public void Write(int row, Span<Vector4> into)
    {
        if (pieces[row].Owner is { IsAlive: true } owner)
            owner.LastSeen = Clock.Frame;
        MemoryMarshal.Write(MemoryMarshal.AsBytes(into), in Records[row]);
    }

    /// <summary>Whether a view shows an instance at this level of detail.</summary>
    /// <param name="distance">The square of the instance's distance.</param>
    private static bool IsSeen(in View view, in InstanceState state, float distance)
    {
        var apparent = Math.Max(distance * view.Nearness * view.Nearness, view.Coarseness * view.Coarseness);
        return apparent >= state.From && apparent < state.To && !view.IsTooFar(state.Layer, distance) && state.Sphere.W >= view.SmallestRadius &&
            !view.IsTooSmall(state.Sphere.W, distance) && view.Sees(state.Sphere) && view.Fall?.IsSeen(state.Sphere) != false;
    }
}
