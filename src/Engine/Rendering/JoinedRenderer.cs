namespace Engine;

/// <summary>
/// Replaces many renderers of objects that hardly ever move, so that a camera has to check only one. A renderer that is moved, changed,
/// hidden or destroyed is taken out and drawn by itself again.
/// </summary>
public sealed class JoinedRenderer : Renderer
{
    private readonly List<Renderer> sources = [];

    public override Bounds Bounds => sources.Aggregate(Bounds.Empty, static (all, source) => all.With(source.Bounds));

    /// <summary>
    /// Makes one joined renderer for each layer, on a new object below <paramref name="parent"/>. It replaces all the given renderers on that
    /// layer.
    /// </summary>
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
