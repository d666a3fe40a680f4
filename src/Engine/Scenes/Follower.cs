namespace Engine;

/// <summary>
/// A component that is notified when its object moves: only the first move after somebody has read the object's place is reported. A crowd
/// moves thousands of followers in each frame, so they form a linked list, which costs neither garbage nor calls through delegates.
/// </summary>
public abstract class Follower : Component
{
    /// <summary>The next follower of the same object.</summary>
    internal Follower? NextFollower;

    /// <summary>Called when the object has moved; from any thread while many objects move at once.</summary>
    internal abstract void OnMoved();

    protected override void OnEnabled() => Transform.Add(this);
    protected override void OnDisabled() => Transform.Remove(this);
}
