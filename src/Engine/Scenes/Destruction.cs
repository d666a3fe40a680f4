namespace Engine;

/// <summary>
/// Objects and components that were destroyed but not yet cleaned up. They count as gone at once; the cleaning up happens at two fixed points
/// of the frame.
/// </summary>
internal static class Destruction
{
    private static readonly List<EngineObject> due = [];

    public static void Add(EngineObject target)
    {
        if (!target.IsAlive || !MayGo(target))
            return;
        MarkGone(target);
        due.Add(target);
    }

    public static void DestroyNow(EngineObject target)
    {
        if (!MayGo(target))
            return;
        MarkGone(target);
        TakeApart(target);
    }

    /// <summary>Cleans up all destroyed objects and components, including those that are destroyed meanwhile.</summary>
    public static void Run()
    {
        for (var i = 0; i < due.Count; i++)
            TakeApart(due[i]);
        due.Clear();
    }

    /// <summary>Whether something may be destroyed by itself. A transform may not, because every object needs one.</summary>
    private static bool MayGo(EngineObject target)
    {
        if (target is not Transform transform)
            return true;
        Log.Warning($"{transform.Object}: a transform goes only with its object");
        return false;
    }

    private static void MarkGone(EngineObject target)
    {
        if (target is SceneObject sceneObject)
            sceneObject.MarkGone();
        else
            ((Component)target).MarkGone();
    }

    private static void TakeApart(EngineObject target)
    {
        if (target is SceneObject sceneObject)
            sceneObject.EndLife();
        else if (((Component)target).Object is { } owner)
            owner.Remove((Component)target);
    }

    [ResetsStatics]
    private static void Reset() => due.Clear();
}
