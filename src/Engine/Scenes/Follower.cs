namespace Engine;

/// <summary>
/// Hears of it when its object moves: at the first change after somebody has looked at the placement. A crowd moves thousands of them in each
/// frame, so they are linked to one another, which costs neither garbage nor a way over a delegate.
/// </summary>
public abstract class Follower : Component
{
    /// <summary>Of the same object.</summary>
    internal Follower? NextFollower;

    /// <summary>Any thread, while many move at once.</summary>
    internal abstract void OnMoved();

    protected override void OnEnabled() => Transform.Add(this);
    protected override void OnDisabled() => Transform.Remove(this);
}
