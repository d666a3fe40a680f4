namespace Game;

/// <summary>Keeps a line equally wide on the screen, whatever its distance.</summary>
[Order(LateFrame = EditorOrder.LateHandles)]
public sealed class ScaleLineWithDistance : Component, IAllowInPrefabRenderer
{
    /// <summary>The width of the line on the screen, in pixels.</summary>
    public float multiplier = 1;
    /// <summary>The largest and smallest width of the line in the world, in metres; 0 for no limit.</summary>
    public float maxWidth, minWidth = 0.08f;
    private LineRenderer? line;

    protected override void OnLateFrame()
    {
        if (!line)
            line = GetInChildren<LineRenderer>(includeInactive: true);
        if (!line || !MapEditor.IsAvailable())
            return;
        var camera = MapEditor.instance.GetCamera();
        var seen = camera.WorldToScreen(Transform.Position);
        var width = Vector3.Distance(Transform.Position, camera.ScreenToWorld(seen + Vector3.UnitY)) * multiplier;
        if (maxWidth > 0)
            width = Math.Min(width, maxWidth);
        line.WidthMultiplier = minWidth > 0 ? Math.Max(width, minWidth) : width;
    }
}
