namespace Game;

/// <summary>Turns as its target does.</summary>
public sealed class CopyRotation : Component
{
    public Transform? target;

    protected override void OnLateFrame()
    {
        if (target)
            Transform.Rotation = target.Rotation;
    }
}
