namespace Engine;

/// <summary>
/// Stands for many renderers of things that hardly ever move, so that each picture only has to look after this one. A renderer that is moved,
/// changed, hidden or destroyed leaves it by itself.
/// </summary>
public sealed class JoinedRenderer : Renderer
{
    private readonly List<Renderer> sources = [];

    public override Bounds Bounds => sources.Aggregate(Bounds.Empty, static (all, source) => all.With(source.Bounds));

    /// <summary>Joins renderers. Below <paramref name="parent"/> one object for each layer stands for them.</summary>
    public static void Join(IEnumerable<Renderer> sources, SceneObject parent)
    {
        foreach (var layer in sources.GroupBy(static source => source.Object.Layer))
        {
            var joined = new SceneObject("Combined mesh", parent) { Layer = layer.Key, IsStatic = true }.Add<JoinedRenderer>();
            joined.sources.AddRange(layer);
            foreach (var source in layer)
                source.RestWith(joined);
        }
    }

    internal override void Follow()
    {
        IsOld = false;
        sources.RemoveAll(source => !source.FollowFor(this));
    }
}
