/*
 * Keeps lines in one shared list, which is emptied when it is read or added to in a later frame
 * than the last Draw.
 */
namespace Engine;

/// <summary>Thin lines for debugging. All cameras show them for one frame.</summary>
public static class DebugLines
{
    private static readonly List<(Vector3 From, Vector3 To, Color Color, float Width)> lines = [];
    private static int frame;

    internal static List<(Vector3 From, Vector3 To, Color Color, float Width)> All
    {
        get
        {
            if (frame != Clock.Frame)
                lines.Clear();
            return lines;
        }
    }

    public static void Draw(Vector3 from, Vector3 to, Color color, float width = 0.02f)
    {
        // All must be read before the frame is set, or old lines would stay.
        All.Add((from, to, color, width));
        frame = Clock.Frame;
    }

    [ResetsStatics]
    private static void Reset() => lines.Clear();
}
