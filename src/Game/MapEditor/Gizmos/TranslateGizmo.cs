namespace Game;

/// <summary>Three arrows, and a middle that lets things follow the ground.</summary>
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
