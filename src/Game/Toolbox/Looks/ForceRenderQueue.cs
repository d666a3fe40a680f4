namespace Game;

/// <summary>Draws its object earlier or later than others.</summary>
public sealed class ForceRenderQueue : Component
{
    public int queue;

    protected override void OnEnabled()
    {
        var renderer = Get<Renderer>();
        if (renderer && renderer.Material is { } own)
            own.RenderQueue = queue;
    }
}
