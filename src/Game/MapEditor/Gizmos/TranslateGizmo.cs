namespace Game;

/// <summary>The handle that moves things: three arrows, and a middle part with which things are dragged along the ground.</summary>
public sealed class TranslateGizmo : TransformGizmo
{
    private FollowGroundGizmoPart? followPart;

    public bool IsFollowingGround() => followPart && followPart.IsSelected();

    protected override void OnCreated()
    {
        base.OnCreated();
        followPart = GetInChildren<FollowGroundGizmoPart>(includeInactive: true);
    }
}
