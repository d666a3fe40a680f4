namespace Game;

/// <summary>Draws coloured lines in the world for a limited time, for scripts and for debugging.</summary>
public sealed partial class IngameDebugGizmos : Component
{
    public static IngameDebugGizmos? instance;
    private readonly List<Gizmo> gizmos = new(1024);

    protected override void OnCreated() => instance = this;

    public static bool IsEnabled() => instance && instance.Enabled;

    /// <summary>Draws a line. Check <see cref="IsEnabled"/> before calling this.</summary>
    public static Gizmo DrawLine(Vector3 start, Vector3 end, Color color, float duration)
    {
        var gizmo = new Gizmo(start, end, color, duration);
        PushGizmo(gizmo);
        return gizmo;
    }

    public static Gizmo DrawRay(Vector3 start, Vector3 direction, Color color, float duration) => DrawLine(start, start + direction, color, duration);

    public static void PushGizmo(Gizmo gizmo) => instance!.gizmos.Add(gizmo);

    protected override void OnFrame() => gizmos.RemoveAll(static gizmo => gizmo.Expired());

    protected override void OnLateFrame()
    {
        foreach (var gizmo in gizmos)
            gizmo.Draw();
    }
}
