namespace Engine;

/// <summary>Is notified of changes to one transform, the watched one, on which the layout of a screen depends.</summary>
internal interface ITransformWatcher
{
    /// <summary>
    /// Called when the position, rotation or scale of the watched transform within its parent has changed; not when a parent moves.
    /// </summary>
    void OnMoved();
    void OnParentChanged();
    /// <summary>Called when a child was added or removed, or changed its place in the order.</summary>
    void OnChildrenChanged();
}
