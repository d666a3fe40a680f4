namespace Game;

/// <summary>Draws lines into the world, seen while a pack is tested.</summary>
[Proxy("Debug")]
public static class WDebugProxy
{
    public static bool isTestMode => GameManager.IsTestingContentMod();

    /// <summary>Draws a line for one frame, or for a duration in seconds.</summary>
    public static void DrawLine(Vector3 from, Vector3 to, Color color, float duration = 0)
    {
        if (IngameDebugGizmos.IsEnabled())
            IngameDebugGizmos.DrawLine(from, to, color, duration);
    }

    public static void DrawLine(Vector3 from, Vector3 to, Color color, float duration, Matrix4x4 localToWorldMatrix) =>
        DrawLine(Vector3.Transform(from, localToWorldMatrix), Vector3.Transform(to, localToWorldMatrix), color, duration);

    public static void DrawRay(Vector3 from, Vector3 direction, Color color, float duration = 0) => DrawLine(from, from + direction, color, duration);
    public static void DrawRay(Vector3 from, Vector3 direction, Color color, float duration, Matrix4x4 localToWorldMatrix) => DrawLine(from, from + direction, color, duration, localToWorldMatrix);
}
