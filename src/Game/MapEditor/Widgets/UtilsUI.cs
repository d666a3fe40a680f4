namespace Game;

/// <summary>Helpers for rectangles and layouts in the editor's lists and fields.</summary>
public static class UtilsUI
{
    private readonly record struct LayoutGroupInfo(int depth, LayoutGroup group);

    public static Vector2 GetSize(RectTransform rt)
    {
        var bounds = GetBoundingRect([rt]);
        return new(bounds.Width, bounds.Height);
    }

    /// <summary>The smallest rectangle around all of the given ones, in world coordinates.</summary>
    public static Rect GetBoundingRect(IEnumerable<RectTransform>? transforms)
    {
        var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        Span<Vector3> corners = stackalloc Vector3[4];
        foreach (var rect in transforms ?? [])
        {
            rect.GetWorldCorners(corners);
            foreach (var corner in corners)
                (min, max) = (Vector2.Min(min, new Vector2(corner.X, corner.Y)), Vector2.Max(max, new Vector2(corner.X, corner.Y)));
        }
        return min.X <= max.X ? new Rect(min.X, min.Y, max.X - min.X, max.Y - min.Y) : throw new ArgumentException("No transforms given", "rtArray");
    }

    /// <summary>All active rectangles below the given one in the hierarchy, at any depth.</summary>
    public static RectTransform[] GetChildren(RectTransform rt) => [.. rt.Object.GetAllInChildren<RectTransform>().Where(child => !ReferenceEquals(child, rt))];

    public static void EnableRayCastTargets(SceneObject go, bool enable)
    {
        foreach (var image in go.GetAllInChildren<Image>(includeInactive: true))
            image.RaycastTarget = enable;
    }

    /// <summary>Switches off the automatic layout of a list, so that many entries can be added quickly.</summary>
    public static void SuspendLayout(SceneObject go)
    {
        EnableFitters(go, false);
        EnableLayoutGroups(go, false);
    }

    public static void ResumeLayout(SceneObject go)
    {
        EnableFitters(go, true);
        EnableLayoutGroups(go, true);
    }

    /// <summary>
    /// Switches all layouts of an object and its children on or off: on from the outermost to the innermost, off in the reverse order.
    /// </summary>
    public static void EnableLayoutGroups(SceneObject go, bool enable)
    {
        var groups = new List<LayoutGroupInfo>();
        if (go.Get<LayoutGroup>() is { IsAlive: true } own)
            groups.Add(new(0, own));
        FindLayoutGroups(go, 1, groups);
        foreach (var found in groups.OrderBy(found => enable ? found.depth : -found.depth))
            found.group.Enabled = enable;
    }

    private static void FindLayoutGroups(SceneObject go, int depth, List<LayoutGroupInfo> groups)
    {
        foreach (var child in go.Transform.Children)
        {
            if (child.Object.Get<LayoutGroup>() is { IsAlive: true } group)
                groups.Add(new(depth, group));
            FindLayoutGroups(child.Object, depth + 1, groups);
        }
    }

    private static void EnableFitters(SceneObject go, bool enable)
    {
        foreach (var fitter in go.GetAllInChildren<ContentFitter>(includeInactive: true))
            fitter.Enabled = enable;
    }
}
