namespace Game;

/// <summary>Finds the objects at a place or along a line.</summary>
[Proxy("Physics")]
public static class WPhysicsProxy
{
    private const int MOST = 256;

    public static Vector3 gravity { get => Physics.Gravity; set => Physics.Gravity = value; }

    /// <summary>The first thing that a ray meets, or nil.</summary>
    public static RayHit? Raycast(Ray ray, float range, WRaycastTarget target) => Physics.Raycast(ray, out var hit, range, MaskOf(target)) ? hit : null;
    public static RayHit[] RaycastAll(Ray ray, float range, WRaycastTarget target)
    {
        var hits = new RayHit[MOST];
        return hits[..Physics.RaycastAll(ray, hits, range, MaskOf(target))];
    }
    /// <summary>The first thing between two places, or nil.</summary>
    public static RayHit? Linecast(Vector3 start, Vector3 end, WRaycastTarget target) => Physics.Linecast(start, end, out var hit, MaskOf(target)) ? hit : null;
    public static RayHit? Spherecast(Ray ray, float radius, float range, WRaycastTarget target) => Physics.SphereCast(ray, radius, out var hit, range, MaskOf(target)) ? hit : null;
    public static RayHit[] SpherecastAll(Ray ray, float radius, float range, WRaycastTarget target)
    {
        var hits = new RayHit[MOST];
        return hits[..Physics.SphereCastAll(ray, radius, hits, range, MaskOf(target))];
    }

    public static bool CheckBox(Vector3 center, Vector3 halfExtents, Quaternion orientation, WRaycastTarget target) => Physics.CheckBox(center, halfExtents, orientation, MaskOf(target));
    public static Collider[] OverlapBox(Vector3 center, Vector3 halfExtents, Quaternion orientation, WRaycastTarget target)
    {
        var found = new Collider[MOST];
        return found[..Physics.OverlapBox(center, halfExtents, orientation, found, MaskOf(target))];
    }
    public static bool CheckCapsule(Vector3 start, Vector3 end, float radius, WRaycastTarget target) => Physics.CheckCapsule(start, end, radius, MaskOf(target));
    public static Collider[] OverlapCapsule(Vector3 start, Vector3 end, float radius, WRaycastTarget target)
    {
        var found = new Collider[MOST];
        return found[..Physics.OverlapCapsule(start, end, radius, found, MaskOf(target))];
    }
    public static bool CheckSphere(Vector3 position, float radius, WRaycastTarget target) => Physics.CheckSphere(position, radius, MaskOf(target));
    public static Collider[] OverlapSphere(Vector3 position, float radius, WRaycastTarget target)
    {
        var found = new Collider[MOST];
        return found[..Physics.OverlapSphere(position, radius, found, MaskOf(target))];
    }

    /// <summary>
    /// The mask of the layers that a target stands for. For most targets this is their number. The numbers of Vehicle, Hitbox and Opaque are
    /// not masks, so theirs are given here.
    /// </summary>
    private static int MaskOf(WRaycastTarget target) => target switch
    {
        WRaycastTarget.Vehicle => 1 << Vehicle.LAYER,
        WRaycastTarget.Hitbox => Masks.Bodies | 1 << Hitbox.SEATED_LAYER,
        WRaycastTarget.Opaque => Masks.SightAndVehicles,
        _ => (int)target,
    };
}
