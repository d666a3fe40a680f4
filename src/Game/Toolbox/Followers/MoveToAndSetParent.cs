namespace Game;

/// <summary>
/// Moves its object to another one, as its child, when code calls <c>MoveTo</c>: a frame that jumps from choice to choice. A script uses
/// <c>SetParent</c> for that.
/// </summary>
[ForAuthors("Followers")]
public sealed class MoveToAndSetParent : Component
{
    /// <summary>The objects from which <c>MoveToTargetIndex</c> chooses by number.</summary>
    public List<Transform> targets = [];

    public void MoveTo(Transform target)
    {
        Transform.SetParent(target, keepPlace: false);
        Transform.ResetLocal();
    }

    public void MoveToTargetIndex(int index) => MoveTo(targets[index]);
}
