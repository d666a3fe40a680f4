namespace Engine;

/// <summary>Figures about the work of the graphics card in the last frame.</summary>
public static class Statistics
{
    public static int DrawCalls => Card.DrawCalls;
}
