namespace Game;

/// <summary>Gives things that are drawn together a colour each.</summary>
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
