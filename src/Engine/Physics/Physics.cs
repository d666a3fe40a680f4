namespace Engine;

/// <summary>
/// Ray casts, shape sweeps and overlap tests. Masks have a bit for each layer. Directions may have any length; distances are in metres. Casts
/// ignore colliders that contain their start, and surfaces seen from behind. Many threads may make queries at once while nothing is moved,
/// provided that <see cref="Refresh"/> was called before on the main thread.
/// </summary>
public static partial class Physics
{
    public const float Far = 100_000;

    /// <summary>All layers but number 2. Colliders on that layer are found only by queries that ask for it.</summary>
    public const int UsualLayers = ~(1 << 2);

    /// <summary>Whether queries find triggers if the caller does not specify it.</summary>
    public static bool QueriesMeetTriggers { get; set; }

    /// <summary>
    /// Makes queries see everything that was moved or switched on or off. On the main thread this happens by itself; before other threads
    /// make queries, the main thread must call it.
    /// </summary>
    /// <param name="mask">Only colliders that queries with this mask can find are updated.</param>
    public static void Refresh(int mask = ~0) => ColliderWorld.Refresh(mask);

    /// <summary>
    /// A number that rises when anything may have moved that queries with this mask can find. While it stays the same, so does the result of
    /// a query. After reading it on the main thread, other threads may cast single rays.
    /// </summary>
    public static int VersionFor(int mask)
    {
        ColliderWorld.RefreshRoughly(mask);
        return ColliderWorld.Version;
    }

    /// <summary>
    /// Like <see cref="Raycast(Vector3, Vector3, out RayHit, float, int, Predicate{Collider}, bool?)"/>, but sees the world as it was at the
    /// last refresh, in this frame or the one before. Meant for many soldiers who each cast a ray and then move: otherwise every ray would
    /// have to wait until the previous soldier's move was processed.
    /// </summary>
    public static bool RaycastBeforeMoves(Vector3 origin, Vector3 direction, out RayHit hit, float distance, int mask, Predicate<Collider>? except = null)
    {
        ColliderWorld.RefreshOld(mask);
        var cast = new NearestRay(origin, direction.Normalized(), distance, mask, QueriesMeetTriggers, except);
        if (cast.IsPossible)
            cast.Run();
        hit = cast.Hit;
        return hit.Collider;
    }

    /// <summary>Finds the nearest collider that a ray hits.</summary>
    /// <param name="except">
    /// Colliders for which this returns true are ignored. Store the delegate in a field, so that calls create no garbage.
    /// </param>
    public static bool Raycast(Ray ray, out RayHit hit, float distance = Far, int mask = UsualLayers, Predicate<Collider>? except = null, bool? triggers = null)
    {
        ColliderWorld.RefreshRoughly(mask);
        var cast = new NearestRay(ray.Origin, ray.Direction.Normalized(), distance, mask, triggers ?? QueriesMeetTriggers, except);
        if (cast.IsPossible)
            cast.Run();
        hit = cast.Hit;
        return hit.Collider;
    }

    public static bool Raycast(Vector3 origin, Vector3 direction, out RayHit hit, float distance = Far, int mask = UsualLayers, Predicate<Collider>? except = null, bool? triggers = null) =>
        Raycast(new Ray(origin, direction), out hit, distance, mask, except, triggers);

    /// <summary>Whether any collider lies between two points.</summary>
    public static bool Linecast(Vector3 from, Vector3 to, int mask = UsualLayers, Predicate<Collider>? except = null, bool? triggers = null)
    {
        ColliderWorld.RefreshRoughly(mask);
        var cast = new NearestRay(from, (to - from).Normalized(), Vector3.Distance(from, to), mask, triggers ?? QueriesMeetTriggers, except) { TakesAny = true };
        if (cast.IsPossible)
            cast.Run();
        return cast.Hit.Collider;
    }

    public static bool Linecast(Vector3 from, Vector3 to, out RayHit hit, int mask = UsualLayers, Predicate<Collider>? except = null, bool? triggers = null) =>
        Raycast(new Ray(from, to - from), out hit, Vector3.Distance(from, to), mask, except, triggers);

    /// <summary>Finds all colliders that a ray hits, in no particular order.</summary>
    /// <returns>The number of hits in the buffer. Those that do not fit are left out.</returns>
    public static int RaycastAll(Ray ray, Span<RayHit> hits, float distance = Far, int mask = UsualLayers, bool? triggers = null)
    {
        ColliderWorld.RefreshRoughly(mask);
        var cast = new AllHits(hits, ray.Direction.Normalized(), distance, mask, triggers ?? QueriesMeetTriggers);
        cast.CastRay(ray.Origin);
        return cast.Count;
    }

    public static bool SphereCast(Ray ray, float radius, out RayHit hit, float distance = Far, int mask = UsualLayers, Predicate<Collider>? except = null, bool? triggers = null) =>
        Cast(SolidShape.Sphere(ray.Origin, radius), ray.Direction, out hit, distance, mask, except, triggers);

    public static int SphereCastAll(Ray ray, float radius, Span<RayHit> hits, float distance = Far, int mask = UsualLayers, bool? triggers = null) =>
        CastAll(SolidShape.Sphere(ray.Origin, radius), ray.Direction, hits, distance, mask, triggers);

    /// <summary>Finds the nearest collider that a moving capsule hits.</summary>
    /// <param name="start">Centre of the capsule's round end on one side; <paramref name="end"/> is that of the other.</param>
    public static bool CapsuleCast(Vector3 start, Vector3 end, float radius, Vector3 direction, out RayHit hit, float distance = Far, int mask = UsualLayers, Predicate<Collider>? except = null, bool? triggers = null) =>
        Cast(SolidShape.Capsule(start, end, radius), direction, out hit, distance, mask, except, triggers);

    public static int BoxCastAll(Vector3 center, Vector3 halfExtents, Quaternion rotation, Vector3 direction, Span<RayHit> hits, float distance = Far, int mask = UsualLayers, bool? triggers = null) =>
        CastAll(SolidShape.Box(center, halfExtents, rotation), direction, hits, distance, mask, triggers);

    public static bool CheckSphere(Vector3 center, float radius, int mask = UsualLayers, bool? triggers = null) => Check(SolidShape.Sphere(center, radius), mask, triggers);

    public static bool CheckCapsule(Vector3 start, Vector3 end, float radius, int mask = UsualLayers, bool? triggers = null) => Check(SolidShape.Capsule(start, end, radius), mask, triggers);

    public static bool CheckBox(Vector3 center, Vector3 halfExtents, Quaternion rotation, int mask = UsualLayers, bool? triggers = null) => Check(SolidShape.Box(center, halfExtents, rotation), mask, triggers);

    /// <summary>Finds all colliders that overlap a sphere. Returns how many were written to the buffer.</summary>
    public static int OverlapSphere(Vector3 center, float radius, Span<Collider> found, int mask = UsualLayers, bool? triggers = null) => Overlap(SolidShape.Sphere(center, radius), found, mask, triggers);

    public static int OverlapCapsule(Vector3 start, Vector3 end, float radius, Span<Collider> found, int mask = UsualLayers, bool? triggers = null) => Overlap(SolidShape.Capsule(start, end, radius), found, mask, triggers);

    public static int OverlapBox(Vector3 center, Vector3 halfExtents, Quaternion rotation, Span<Collider> found, int mask = UsualLayers, bool? triggers = null) => Overlap(SolidShape.Box(center, halfExtents, rotation), found, mask, triggers);

    /// <summary>
    /// Finds all colliders that overlap the shape of the given one. Only the mask decides which layers are searched, not that collider's own
    /// layer. A mesh or a terrain counts as a box.
    /// </summary>
    public static int OverlapCollider(Collider area, Span<Collider> found, int mask = UsualLayers, bool? triggers = null)
    {
        ColliderWorld.Refresh();
        return area.IsPlaced ? Overlap(ColliderWorld.Shapes[area.Slot], found, mask, triggers) : 0;
    }

    /// <summary>
    /// Adds the triangles of all surfaces near an area to a list, three corners each, for navigation scans. Bodies that can be pushed away
    /// are left out.
    /// </summary>
    public static void CollectTriangles(in Bounds area, int mask, List<Vector3> corners)
    {
        ColliderWorld.RefreshRoughly(mask);
        var colliders = new Collider[ColliderWorld.Colliders.Length];
        var count = Overlap(SolidShape.Box(area.Center, area.Extents, Quaternion.Identity), colliders, mask, triggers: false);
        Array.Sort(colliders, 0, count, Comparer<Collider>.Create(static (a, b) => a.InstanceId.CompareTo(b.InstanceId)));
        for (var i = 0; i < count; i++)
            if (colliders[i].Body is not { IsAlive: true, IsKinematic: false })
                colliders[i].CollectTriangles(area, corners);
    }

    internal static bool Cast(in SolidShape moving, Vector3 direction, out RayHit hit, float distance, int mask, Predicate<Collider>? except, bool? triggers)
    {
        ColliderWorld.RefreshRoughly(mask);
        var cast = new NearestSweep(moving, direction.Normalized(), distance, mask, triggers ?? QueriesMeetTriggers, except);
        if (cast.IsPossible)
            cast.Run();
        hit = cast.Hit;
        return hit.Collider;
    }

    internal static int Overlap(in SolidShape shape, Span<Collider> found, int mask, bool? triggers)
    {
        ColliderWorld.RefreshRoughly(mask);
        var test = new OverlapQuery(shape, found, mask, triggers ?? QueriesMeetTriggers);
        test.Run();
        return test.Count;
    }

    internal static int CastAll(in SolidShape moving, Vector3 direction, Span<RayHit> hits, float distance, int mask, bool? triggers)
    {
        ColliderWorld.RefreshRoughly(mask);
        var cast = new AllHits(hits, direction.Normalized(), distance, mask, triggers ?? QueriesMeetTriggers);
        cast.CastShape(moving);
        return cast.Count;
    }

    private static bool Check(in SolidShape shape, int mask, bool? triggers)
    {
        Collider? first = null;
        return Overlap(shape, new Span<Collider>(ref first!), mask, triggers) > 0;
    }
}
