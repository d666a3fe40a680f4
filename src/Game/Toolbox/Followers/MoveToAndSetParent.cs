namespace Game;

/// <summary>Hangs itself under one of its targets; buttons call it.</summary>
public sealed class MoveToAndSetParent : Component
{
    public List<Transform> targets = [];

    public void MoveTo(Transform target)
    {
        Transform.SetParent(target, keepPlace: false);
        Transform.ResetLocal();
    }

    public void MoveToTargetIndex(int index) => MoveTo(targets[index]);
}
