namespace Game;

/// <summary>Keeps objects of one kind for reuse instead of destroying them.</summary>
public sealed class GameOjbectPoolLite(int maxSize)
{
    private readonly Queue<SceneObject> cache = new();

    /// <summary>Returns an active object: one from the pool if there is any left, otherwise a new copy.</summary>
    public SceneObject? Alloc(SceneObject? prototype)
    {
        if (!prototype)
            return null;
        while (cache.TryDequeue(out var kept))
            if (kept)
            {
                kept.SetActive(true);
                return kept;
            }
        var copy = prototype.Copy();
        copy.SetActive(true);
        return copy;
    }

    public void Recycle(SceneObject? obj)
    {
        if (!obj)
            return;
        if (cache.Count > maxSize)
        {
            obj.Destroy();
            return;
        }
        obj.SetActive(false);
        cache.Enqueue(obj);
    }

    public void Clean()
    {
        while (cache.TryDequeue(out var kept))
            kept.Destroy();
    }
}
