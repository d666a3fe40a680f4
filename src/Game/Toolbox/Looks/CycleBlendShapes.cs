namespace Game;

/// <summary>Blends through the blend shapes of a model, one after the other and for ever, to move a flag, a jellyfish or a face.</summary>
[ForAuthors("Looks")]
public sealed class CycleBlendShapes : Component
{
    /// <summary>How many blend shapes the model has.</summary>
    public int nBlendShapes = 10;
    /// <summary>Number of blend shapes in a second.</summary>
    public float frequency = 1;
    private SkinnedRenderer? renderer;

    protected override void OnCreated() => renderer = Get<SkinnedRenderer>();

    protected override void OnFrame()
    {
        if (!renderer || nBlendShapes < 1)
            return;
        var time = Clock.Time * frequency;
        var shape = (int)MathF.Floor(time);
        for (var i = 0; i < nBlendShapes; i++)
            renderer.SetBlendShapeWeight(i, WeightOf(i, shape, time - shape) * 100);
    }

    internal float WeightOf(int i, int shape, float part) =>
        i == shape % nBlendShapes ? 1 - part : i == (shape + 1) % nBlendShapes ? part : 0;
}
