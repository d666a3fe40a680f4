namespace Game;

/// <summary>The box that encloses the playable area of a level. Its size is the scale of its object, and it is never rotated.</summary>
public sealed class LevelBounds : Component
{
    public static LevelBounds? instance;

    [State] public Bounds bounds;

    /// <summary>Whether a point lies in the playable area. In a level without bounds every point does.</summary>
    public static bool IsInside(Vector3 point) => !instance || instance.bounds.Contains(point);

    public void SetupBounds()
    {
        instance = this;
        bounds = Bounds.Around(Transform.Position, Transform.LocalScale);
    }

    protected override void OnCreated()
    {
        SetupBounds();
        var shown = Get<Renderer>();
        if (shown)
            shown.Enabled = false;      // only authors of levels see the box
    }
}
