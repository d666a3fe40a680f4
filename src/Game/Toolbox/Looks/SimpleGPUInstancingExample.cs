namespace Game;

/// <summary>
/// Gives each of many objects with the same material a colour of its own, while all of them are still drawn at once: a car park, a market.
/// </summary>
[ForAuthors("Looks")]
public sealed class SimpleGPUInstancingExample : Component
{
    public sealed class SimpleGPUInstancingComponent
    {
        public Renderer? ObjectRenderer;
        public Color ObjectColor = Color.White;
    }

    public SimpleGPUInstancingComponent[] Objects = [];

    protected override void OnStarted()
    {
        foreach (var one in Objects)
            if (one.ObjectRenderer)
                one.ObjectRenderer.Tint = one.ObjectColor;
    }
}
