namespace Engine;

/// <summary>Hears from one transform what the layout of a screen depends on.</summary>
internal interface ITransformWatcher
{
    /// <summary>A local value of this transform changed; moves of its parents are not told.</summary>
    void OnMoved();
    void OnParentChanged();
    /// <summary>A child came, went or changed its place in the order.</summary>
    void OnChildrenChanged();
}
