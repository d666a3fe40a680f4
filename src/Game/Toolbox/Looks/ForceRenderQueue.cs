namespace Game;

/// <summary>Draws its object earlier or later than others. It helps where glass or a sign is hidden by things that lie behind it.</summary>
[ForAuthors("Looks")]
public sealed class ForceRenderQueue : Component
{
    /// <summary>The object's place in the order of drawing: lower numbers come first. Solid things have 2000, glass has 3000.</summary>
    public int queue;

    protected override void OnEnabled()
    {
        var renderer = Get<Renderer>();
        if (renderer && renderer.Material is { } own)
            own.RenderQueue = queue;
    }
}
