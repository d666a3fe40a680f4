namespace Game;

/// <summary>Turns its object in the same way as another one: an instrument that shows how a boat lies in the waves.</summary>
[ForAuthors("Followers")]
public sealed class CopyRotation : Component
{
    public Transform? target;

    protected override void OnLateFrame()
    {
        if (target)
            Transform.Rotation = target.Rotation;
    }
}
