namespace Engine;

/// <summary>All batches, in the order in which they are best drawn: by the materials' queue, then by shader and material.</summary>
internal static class DrawBatches
{
    private static readonly Dictionary<(Mesh, int, Material, bool, bool), DrawBatch> byKey = [];
    private static readonly List<DrawBatch> ordered = [];
    private static bool isOrdered;

    public static List<DrawBatch> Ordered
    {
        get
        {
            if (isOrdered)
                return ordered;
            isOrdered = true;
            ordered.Clear();
            ordered.AddRange(byKey.Values);
            ordered.Sort(static (a, b) =>
            {
                var byQueue = a.Material.RenderQueue.CompareTo(b.Material.RenderQueue);
                if (byQueue != 0)
                    return byQueue;
                var byShader = string.CompareOrdinal(a.Material.Shader, b.Material.Shader);
                return byShader != 0 ? byShader : string.CompareOrdinal(a.Material.Name, b.Material.Name);
            });
            return ordered;
        }
    }

    /// <summary>A material has another place in the order now.</summary>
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
        isOrdered = false;
    }
}
