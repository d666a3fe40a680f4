namespace Engine;

/// <summary>
/// Finds out which objects must be drawn into one of the shadow maps: those whose shadow may fall where the camera sees it. Shadows close to
/// the camera are left to the finer maps.
/// </summary>
internal sealed class ShadowFall
{
    private View camera;
    private Vector3 way;
    private float nearEnd, lowest;

    /// <summary>Sets the camera and the direction of the sunlight that <see cref="IsSeen"/> uses.</summary>
    /// <param name="servedBefore">Distance from the camera up to which the finer shadow maps are used instead of this one.</param>
    public void Set(in View seenBy, Vector3 sunlight, float servedBefore)
    {
        (camera, nearEnd) = (seenBy, servedBefore);
        way = sunlight / Math.Max(-sunlight.Y, 0.05f);
        lowest = float.MaxValue;
        for (var i = 0; i < Terrain.Active.Count; i++)
            lowest = Math.Min(lowest, Terrain.Active[i].Transform.Position.Y + Terrain.Active[i].Data.Heights.Lowest * Terrain.Active[i].Data.Size.Y);
        if (Terrain.Active.Count == 0)
            lowest = seenBy.Eye.Y - 1000;
    }

    public bool IsSeen(Vector4 sphere)
    {
        var middle = new Vector3(sphere.X, sphere.Y, sphere.Z);
        var fall = way * Math.Max(middle.Y + sphere.W - lowest, 0);
        var inside = nearEnd - sphere.W;
        var isNear = inside > 0 && Vector3.DistanceSquared(middle, camera.Eye) < inside * inside && Vector3.DistanceSquared(middle + fall, camera.Eye) < inside * inside;
        return !isNear && camera.SeesAlong(sphere, fall);
    }

    /// <summary>Whether a piece of ground can cast a shadow. It cannot if all of it is lit by the sun.</summary>
    /// <param name="rises">The steepest slopes of the ground towards -x, x, -z and z, as metres of rise per metre.</param>
    public bool IsThrownBy(Vector4 rises) => Loss(way.X, rises.X, rises.Y) + Loss(way.Z, rises.Z, rises.W) > 0.98f;

    private static float Loss(float way, float back, float ahead) => way > 0 ? way * back : -way * ahead;
}
