namespace Engine;

/// <summary>
/// A batch together with its layers and its queue, by which a camera decides whether to draw it. The batches themselves are scattered in
/// memory, so a list of these is faster to search.
/// </summary>
internal readonly record struct RankedBatch(DrawBatch Batch, uint Layers, int Queue);

/// <summary>All drawing batches, sorted for the graphics card: by the queue of their material, then by shader and material.</summary>
internal static class DrawBatches
{
    private static readonly Dictionary<(Mesh, int, Material, bool, bool), DrawBatch> byKey = [];
    private static readonly List<RankedBatch> ordered = [];
    /// <summary>Meshes that may not have been uploaded to the graphics card yet.</summary>
    private static readonly Stack<Mesh> unsent = [];
    /// <summary>Meshes that have changed since the last frame was drawn.</summary>
    private static readonly HashSet<Mesh> changed = [];
    private static readonly List<(Renderer Owner, bool HasOtherParts)> owners = [];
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

    /// <summary>
    /// Uploads one mesh that has never been drawn to the graphics card. Called whenever a camera draws, so that a player who turns round does
    /// not have to wait for many meshes at once.
    /// </summary>
    public static void SendOne()
    {
        while (unsent.TryPop(out var mesh))
            if (mesh.OnCard is null)
            {
                MeshBuffer.Of(mesh);
                return;
            }
    }

    /// <summary>
    /// Makes the batches be sorted again, because the order of a material or the layer of a batch has changed. Any thread may call this.
    /// </summary>
    public static void Disorder() => isOrdered = false;

    /// <summary>Makes all renderers that use a mesh adapt to its changes before the next frame is drawn. Any thread may call this.</summary>
    public static void Refit(Mesh mesh)
    {
        lock (changed)
            changed.Add(mesh);
    }

    /// <summary>Updates the renderers of all meshes that have changed. Called before a camera draws.</summary>
    public static void RefitChanged()
    {
        lock (changed)
        {
            if (changed.Count == 0)
                return;
            foreach (var batch in byKey.Values)
                if (changed.Contains(batch.Mesh))
                    batch.CollectOwners(owners, batch.Mesh.PartsShown != batch.Mesh.Parts.Length);
            foreach (var mesh in changed)
                mesh.PartsShown = mesh.Parts.Length;
            changed.Clear();
        }
        foreach (var (owner, hasOtherParts) in owners)
            owner.Refit(hasOtherParts);
        owners.Clear();
    }

    public static Piece Add(Renderer? owner, Mesh mesh, int part, Material material, bool isSkinned = false, bool isMirrored = false)
    {
        var key = (mesh, part, material, isSkinned, isMirrored);
        if (!byKey.TryGetValue(key, out var batch))
        {
            byKey[key] = batch = new DrawBatch(mesh, part, material, isSkinned, isMirrored);
            if (mesh.PartsShown == 0)
                mesh.PartsShown = mesh.Parts.Length;
        }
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
        // The batch goes at once: while nothing is drawn, nobody would ever tidy up, and its mesh may be large.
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
        changed.Clear();
        isOrdered = false;
    }
}
