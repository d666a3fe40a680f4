namespace Game;

/// <summary>
/// Moves its object to another one and makes it its child, when code calls <c>MoveTo</c>. For example, a frame that jumps from choice to choice.
/// Scripts use <c>SetParent</c> instead.
/// </summary>
[ForAuthors("Followers")]
public sealed class MoveToAndSetParent : Component
{
    /// <summary>The objects that <c>MoveToTargetIndex</c> can choose by their number.</summary>
    public List<Transform> targets = [];

    public void MoveTo(Transform target)
    {
        Transform.SetParent(target, keepPlace: false);
        Transform.ResetLocal();
    }

    public void MoveToTargetIndex(int index) => MoveTo(targets[index]);
}
