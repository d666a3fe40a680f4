namespace Engine;

/// <summary>A batch with what decides whether a picture needs it: so nobody has to look at those far away in memory that it does not.</summary>
internal readonly record struct RankedBatch(DrawBatch Batch, uint Layers, int Queue);

/// <summary>All batches, in the order in which they are best drawn: by the materials' queue, then by shader and material.</summary>
internal static class DrawBatches
{
    private static readonly Dictionary<(Mesh, int, Material, bool, bool), DrawBatch> byKey = [];
    private static readonly List<RankedBatch> ordered = [];
    /// <summary>Meshes that the card may not have yet.</summary>
    private static readonly Stack<Mesh> unsent = [];
    private static bool isOrdered;

    public static List<RankedBatch> Ordered
    {
        get
        {
            if (isOrdered)
                return ordered;
            isOrdered = true;
            ordered.Clear();
            unsent.Clear();
            foreach (var batch in byKey.Values)
            {
                ordered.Add(new RankedBatch(batch, batch.Layers, batch.Material.RenderQueue));
                if (batch.Mesh.OnCard is null)
                    unsent.Push(batch.Mesh);
            }
            ordered.Sort(static (a, b) =>
            {
                if (a.Queue != b.Queue)
                    return a.Queue.CompareTo(b.Queue);
                var byShader = string.CompareOrdinal(a.Batch.Material.Shader, b.Batch.Material.Shader);
                return byShader != 0 ? byShader : string.CompareOrdinal(a.Batch.Material.Name, b.Batch.Material.Name);
            });
            return ordered;
        }
    }

    /// <summary>One more in each picture: who turns round, or comes out of his helicopter, does not wait for all that he sees at once.</summary>
    public static void SendOne()
    {
        while (unsent.TryPop(out var mesh))
            if (mesh.OnCard is null)
            {
                MeshBuffer.Of(mesh);
                return;
            }
    }

    /// <summary>A material has another place in the order now, or a batch is seen in another layer. Any thread.</summary>
    public static void Disorder() => isOrdered = false;

    public static Piece Add(Renderer? owner, Mesh mesh, int part, Material material, bool isSkinned = false, bool isMirrored = false)
    {
        var key = (mesh, part, material, isSkinned, isMirrored);
        if (!byKey.TryGetValue(key, out var batch))
            byKey[key] = batch = new DrawBatch(mesh, part, material, isSkinned, isMirrored);
        if (batch.Count == 0)
            isOrdered = false;
        return batch.Add(owner);
    }

    public static void Remove(Piece piece)
    {
        var batch = piece.Batch;
        batch.Remove(piece);
        if (batch.Count > 0)
            return;
        // At once: without a picture nobody would ever tidy up, and the mesh may be large.
        byKey.Remove((batch.Mesh, batch.Part, batch.Material, batch.IsSkinned, batch.IsMirrored));
        batch.LetGo();
        isOrdered = false;
    }

    [ResetsStatics]
    private static void Reset()
    {
        byKey.Clear();
        ordered.Clear();
        unsent.Clear();
        isOrdered = false;
    }
}
