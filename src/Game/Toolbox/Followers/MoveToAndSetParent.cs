namespace Game;

/// <summary>Hangs its object under another one when code calls <c>MoveTo</c>: a frame that jumps from choice to choice. A script has <c>SetParent</c> for that.</summary>
[ForAuthors("Followers")]
public sealed class MoveToAndSetParent : Component
{
    /// <summary>For <c>MoveToTargetIndex</c>, which wants a number instead.</summary>
    public List<Transform> targets = [];

    public void MoveTo(Transform target)
    {
        Transform.SetParent(target, keepPlace: false);
        Transform.ResetLocal();
    }

    public void MoveToTargetIndex(int index) => MoveTo(targets[index]);
}
