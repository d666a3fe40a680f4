namespace Engine;

/// <summary>What the last frame cost the graphics card.</summary>
public static class Statistics
{
    public static int DrawCalls => Card.DrawCalls;
}
