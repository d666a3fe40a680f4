namespace Engine;

/// <summary>Hears of changes to one transform that the layout of a screen depends on.</summary>
internal interface ITransformWatcher
{
    /// <summary>Called when the position, rotation or scale of this transform within its parent has changed; not when a parent moves.</summary>
    void OnMoved();
    void OnParentChanged();
    /// <summary>Called when a child was added or removed, or changed its place in the order.</summary>
    void OnChildrenChanged();
}
