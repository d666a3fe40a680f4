namespace Game;

/// <summary>Keeps its object on the ground, and moves other objects up and down with it.</summary>
[ForAuthors("Followers")]
public sealed class RaycastToGround : Component
{
    private const int GROUND_MASK = Masks.Ground;

    /// <summary>How far above and below the object the ground is searched for the first time.</summary>
    public float firstRayOriginStartVerticalOffset = 5, firstRayLengthBelowOrigin = 5;
    /// <summary>How far above and below the object the ground is searched in all later frames.</summary>
    public float rayOriginStartVerticalOffset = 1, rayLengthBelowOrigin = 1;
    /// <summary>Whether the search begins at the last height of the ground, even if something else has moved the object since.</summary>
    public bool allowIncrementalRayOrigin;
    public List<Transform> offsetChildren = [];
    private float yLastFrame;
    private bool isFirstRay = true;

    protected override void OnStarted() => yLastFrame = Transform.Position.Y;

    protected override void OnLateFrame()
    {
        var (above, below) = isFirstRay
            ? (firstRayOriginStartVerticalOffset, firstRayLengthBelowOrigin) : (rayOriginStartVerticalOffset, rayLengthBelowOrigin);
        isFirstRay = false;
        var place = Transform.Position;
        var origin = place with { Y = (allowIncrementalRayOrigin ? yLastFrame : place.Y) + above };
        var ground = Physics.Raycast(origin, -Vector3.UnitY, out var hit, above + below, GROUND_MASK) ? hit.Point.Y : place.Y;
        var shift = Vector3.UnitY * (ground - place.Y);
        Transform.Position += shift;
        foreach (var other in offsetChildren)
            other.Position += shift;
        yLastFrame = ground;
    }
}
