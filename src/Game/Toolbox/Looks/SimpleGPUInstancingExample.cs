namespace Game;

/// <summary>
/// Gives many objects that share a material different colours, while they are still drawn in a single call. Meant for places such as a car
/// park or a market.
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
